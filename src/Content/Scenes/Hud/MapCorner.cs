using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Top right: who killed whom.</summary>
static class MapCorner
{
    const int RowWidth = 244, RowHeight = 24, Gap = 4, NameWidth = 94;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes)
    {
        var feed = Kit.At("kills", -HudScene.Edge - RowWidth / 2, -HudScene.Edge - RowHeight / 2).With(new HUDKills
        {
            itemTemplate = new Template(Row(shapes)),
            rowHeight = RowHeight + Gap,
            grenade_sprite = HudShapes.Grenade,
            landmine_sprite = HudShapes.Mine,
            default_sprite = HudShapes.Skull,
        });
        return Kit.At("corner", Pivot.TopRight, 0, 0, feed);
    }

    static SceneObject Row(Atlas shapes)
    {
        var killer = Kit.Text("killer", "", 8 - RowWidth / 2, 1, Theme.SmallText - 1, pivot: Pivot.Left, width: NameWidth);
        var victim = Kit.Text("victim", "", RowWidth / 2 - 8, 1, Theme.SmallText - 1, pivot: Pivot.Right, width: NameWidth);
        var cause = Kit.Icon("cause", "", 0, 0, 36, 16);
        cause.Part<Sprite>().Atlas = shapes;
        var row = Kit.Box("row", 0, 0, RowWidth, RowHeight, sprite: "flat");
        row.Parts.Add([killer, cause, victim]);
        return row.With(new KilledItem { label = killer.Part<Label>(), label1 = victim.Part<Label>(), icon = cause.Part<Sprite>() });
    }
}
