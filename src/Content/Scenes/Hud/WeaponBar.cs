using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Bottom middle: the weapons to choose from.</summary>
static class WeaponBar
{
    const int Slots = 5;

    public static SceneObject Build()
    {
        var cells = Enumerable.Range(0, Slots).Select(number => HudSlots.Build($"{number}")).ToArray();
        var row = new Grid { CellWidth = HudSlots.Side + HudSlots.Gap, Pivot = Pivot.Center };
        var mark = Kit.Box("mark", 0, 0, HudSlots.Side, HudSlots.Side, Theme.Current.Accent, depth: 4, sprite: "frame");
        mark.ActiveSelf = false;
        cells[0].Add(mark);
        var bar = Kit.At("weapons", 0, 0).With(new Panel(), row, new FastWeaponPanel
        {
            slots = [.. cells.Select(cell => cell.Part<SlotItem>())], mark = mark.Part<Sprite>(), grid = row,
        });
        bar.Parts.Add(cells);
        return Kit.At("foot", Pivot.Bottom, 0, HudScene.Edge + HudSlots.Side / 2, bar);
    }
}
