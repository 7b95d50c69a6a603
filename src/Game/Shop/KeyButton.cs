using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A button whose price is paid with keys.</summary>
public sealed class KeyButton : BasePriceButton
{
    public required Label costKeysLabel;

    /// <summary>Shows a key.</summary>
    public EntryPicture? key;

    public override Label? textLabel => costKeysLabel;

    protected override void OnStart()
    {
        if (Zolt.GPS?.getKeyItemId() is >= 0 and var item) key?.Show(new FastInventar(InventarType.items, item));
    }
}
