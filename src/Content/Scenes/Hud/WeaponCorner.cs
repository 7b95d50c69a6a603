using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Bottom right: the weapon in hand with its ammunition, and beside it what can be thrown or used.</summary>
static class WeaponCorner
{
    const int Width = 196, Height = 46, CellSide = 46;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes) => HudScene.Corner("weapon", Pivot.BottomRight, 0, HudScene.Edge + Height / 2,
        new(HudScene.Edge + Width + 2 * (HudSlots.Gap + CellSide), HudScene.Edge + Height), Ammunition(shapes), Item(), More());

    static SceneObject Ammunition(Atlas shapes)
    {
        var shots = Kit.Text("shots", "", -44, 1, 30, pivot: Pivot.Right, width: 52);
        var reserve = Kit.Text("reserve", "", -38, -3, Theme.SmallText, Theme.QuietText, Pivot.Left, 48);
        var shape = Kit.Icon("shape", "", 52, 0, 72, 32);
        shape.Part<Sprite>().Atlas = shapes;
        var panel = Kit.Box("ammunition", -HudScene.Edge - Width / 2, 0, Width, Height);
        panel.Parts.Add([shots, reserve, shape]);
        return panel.With(new HUDAmmo { label = shots.Part<Label>(), labeltotal = reserve.Part<Label>(), sprite = shape.Part<Sprite>() });
    }

    /// <summary>The item of the fourth quick slot.</summary>
    static SceneObject Item()
    {
        var cell = HudSlots.Ground("item", -HudScene.Edge - Width - HudSlots.Gap - CellSide / 2, 0);
        var picture = HudSlots.Picture();
        var count = HudSlots.Count();
        var cover = Kit.Box("cover", 0, 0, CellSide, CellSide, Theme.Sunk.WithAlpha(0.7f), depth: 3, sprite: "flat");
        cover.Part<Sprite>().FillDirection = FillDirection.BottomToTop;
        cell.Parts.Add([picture, cover, count, HudSlots.Key("G")]);
        return cell.With(new HUDItem
        {
            itemIco = picture.Part<Picture>(), granadeCount = count.Part<Label>(), detectorUseGranade = cover.Part<Sprite>(),
        });
    }

    /// <summary>The items of the quick slots after that, also the special ones.</summary>
    static SceneObject More()
    {
        const int first = 4, count = 4;
        var slots = Enumerable.Range(first, count).Select(slot => HudSlots.Build($"slot {slot}")).ToArray();
        return Kit.At("more", -HudScene.Edge - Width - 2 * HudSlots.Gap - 3 * CellSide / 2, 0).Holding(slots)
            .With(new Grid { CellWidth = CellSide + HudSlots.Gap, Pivot = Pivot.Right }, new FastItemPanel { slots = [.. slots.Select(slot => slot.Part<SlotItem>())], slotOffset = first });
    }
}
