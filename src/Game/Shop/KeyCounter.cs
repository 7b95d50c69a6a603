using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>How many keys the player has.</summary>
public sealed class KeyCounter : Component
{
    public required Label label;
    public required EntryPicture picture;

    protected override void OnEnable() => Invalidate();

    [Hears(Messages.ItemsChanged)]
    public void Invalidate()
    {
        if (Zolt.GPS is not { } profile || profile.getKeyItemId() is not (>= 0 and var key)) return;
        label.Text = $"{profile.keyCount}";
        picture.Show(new FastInventar(InventarType.items, key));
    }
}
