using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Top right: the map around the player, and below it who killed whom.</summary>
static class MapCorner
{
    const int MapSide = 140, Frame = 5, RowWidth = 244, RowHeight = 24, Gap = 4, NameWidth = 94;
    const int DotSide = 10, ArrowSide = 26;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes)
    {
        var feed = Kit.At("kills", -HudScene.Edge - RowWidth / 2, -HudScene.Edge - MapSide - Gap - RowHeight / 2).With(new HUDKills
        {
            itemTemplate = new Template(Row(shapes)),
            rowHeight = RowHeight + Gap,
            grenade_sprite = HudShapes.Grenade,
            landmine_sprite = HudShapes.Mine,
            default_sprite = HudShapes.Skull,
        });
        return HudScene.Corner("corner", Pivot.TopRight, 0, 0, new(HudScene.Edge + MapSide, HudScene.Edge + MapSide), feed, Map(shapes));
    }

    static SceneObject Map(Atlas shapes)
    {
        const int inner = MapSide - 2 * Frame;
        var (ground, edge, own) = (Kit.At("ground", 0, 0).With(new Picture()), Edge(), Own(shapes));
        var turned = Kit.At("turned", 0, 0).Holding(ground, edge, own);
        return Kit.Box("map", -HudScene.Edge - MapSide / 2, -HudScene.Edge - MapSide / 2, MapSide, MapSide)
            .With(new MiniMap { tx = ground.Part<Picture>(), turned = turned, own = own, edge = edge.Part<Ring>(), marks = Marks(shapes) })
            .Holding(View(inner, 1).Holding(turned));
    }

    /// <summary>The whole world, while the player asks for it.</summary>
    public static SceneObject Whole(Atlas shapes)
    {
        const int side = 470, depth = 20;
        var (ground, edge, own) = (Kit.At("ground", 0, 0).With(new Picture()), Edge(), Own(shapes));
        var turned = Kit.At("turned", 0, 0).Holding(ground, edge, own);
        var view = View(side, depth + 1).Holding(turned);
        var map = Kit.At("whole map", 0, 0).With(new Panel { Depth = depth }, new ExpandedMap
        {
            tx = ground.Part<Picture>(), turned = turned, own = own, edge = edge.Part<Ring>(), marks = Marks(shapes), mask = view.Part<Panel>(), side = side,
        });
        map.ActiveSelf = false;
        return map.Holding(Kit.Box("box", 0, 0, side + 2 * Frame, side + 2 * Frame), view);
    }

    static SceneObject View(int side, int depth) =>
        Kit.At("view", 0, 0).With(new Panel { Depth = depth, Clips = true, Clip = new Rect(-side / 2, -side / 2, side, side) });

    /// <summary>What lies outside the zone; it reaches over the whole map, wherever the zone is.</summary>
    static SceneObject Edge()
    {
        const int wide = 4000;
        return Kit.At("edge", 0, 0).With(new Ring { Width = wide, Height = wide, Depth = 2, Visible = false, Color = BattleZoneMesh.Burning, LineColor = BattleZoneMesh.Edge });
    }

    static SceneObject Own(Atlas shapes)
    {
        var own = Mark(shapes, ArrowSide * 2 / 3, 4);
        own.Part<Sprite>().Name = MapSprites.Arrow;
        return own;
    }

    static MarkPool Marks(Atlas shapes) => new(new Template(Mark(shapes, DotSide, 3)));

    /// <summary>The arrows at the screen's edge towards those whom the screen doesn't show.</summary>
    public static SceneObject Edges(Atlas shapes, SceneObject corner, params SceneObject[] others) => Kit.At("edges", 0, 0).With(new EdgeMarks
    {
        marks = new MarkPool(new Template(Mark(shapes, ArrowSide, 0))),
        map = corner.Find("map")!.Part<MiniMap>(),
        kills = corner.Find("kills")!.Part<HUDKills>(),
        panels = [.. others.Append(corner).Select(panel => panel.Part<HudCorner>())],
        mapCorner = corner.Part<HudCorner>(),
        feedWidth = HudScene.Edge + RowWidth + HudScene.Clear,
    });

    /// <summary>The marks on the screen for places that a game type wants to be found.</summary>
    public static SceneObject Points(Atlas shapes) =>
        Kit.At("points", 0, 0).With(new HUDPoints { marks = new MarkPool(new Template(Mark(shapes, ArrowSide, 0))) });

    static SceneObject Mark(Atlas shapes, int side, int depth) =>
        Kit.At("mark", 0, 0).With(new Sprite { Atlas = shapes, Width = side, Height = side, Depth = depth });

    static SceneObject Row(Atlas shapes)
    {
        var killer = Kit.Text("killer", "", 8 - RowWidth / 2, 1, Theme.SmallText - 1, pivot: Pivot.Left, width: NameWidth);
        var victim = Kit.Text("victim", "", RowWidth / 2 - 8, 1, Theme.SmallText - 1, pivot: Pivot.Right, width: NameWidth);
        var cause = Kit.Icon("cause", "", 0, 0, 36, 16);
        cause.Part<Sprite>().Atlas = shapes;
        return Kit.Box("row", 0, 0, RowWidth, RowHeight, sprite: "flat").Holding(killer, cause, victim)
            .With(new KilledItem { label = killer.Part<Label>(), label1 = victim.Part<Label>(), icon = cause.Part<Sprite>() });
    }
}
