using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button whose price is paid with keys.</summary>
public sealed class KeyButton : BasePriceButton
{
    int cost;

    public required Label costKeysLabel;

    /// <summary>Shows a key.</summary>
    public required Picture picture;

    public override Label? textLabel => costKeysLabel;

    public override int value
    {
        set
        {
            cost = value;
            costKeysLabel.Text = $"{value}";
            ShowWhetherDear();
        }
    }

    protected override void OnStart()
    {
        if (Zolt.GPS?.getKeyItemId() is >= 0 and var item) picture.Object.Get<EntryPicture>()?.Show(new FastInventar(InventarType.items, item));
    }

    protected override void OnUpdate() => Center(caption, picture, costKeysLabel);

    protected override void OnEnable() => ShowWhetherDear();

    [Hears(Messages.ItemsChanged)] void ShowWhetherDear() => Show(Zolt.GPS is { } profile && cost > profile.keyCount);
}
