using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Where one lands in a battle royale: the island amid its sea, and a mark for everybody.</summary>
static class LandingMap
{
    const int Side = LandingPicture.Side, Frame = 6, DotSide = 12, OwnSide = 20;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(Atlas shapes, SceneObject message)
    {
        var ground = Kit.At("ground", 0, 0).With(new Picture { Depth = 3 });
        var own = Mark(shapes, MapSprites.Point, OwnSide, 9);
        own.Part<Sprite>().Color = Theme.Accent;
        var sea = Kit.Box("sea", 0, 0, Side, Side, GameTheme.Sea, depth: 2, sprite: "flat").With(new HitBox(), new Button());
        var turned = Kit.At("turned", 0, 0).Holding(ground, own);
        var aim = Kit.Text("aim", "ui_landing", 0, Side / 2 - 24, Theme.LargeText, width: Side - 40, depth: 10).Outlined();
        var countdown = Kit.Text("countdown", "", 0, 24 - Side / 2, Theme.LargeText, Theme.Accent, width: Side - 40, depth: 10).Outlined();
        var map = new DisembarkationScript
        {
            mapTexture = ground.Part<Picture>(), selectionZone = turned, mySelectionPoint = own, countdown = countdown.Part<Label>(),
            messageStend = message.Part<Label>(), marks = new MarkPool(new Template(Mark(shapes, MapSprites.Point, DotSide, 8))),
        };
        sea.Part<Button>().Clicked.Add(map, nameof(DisembarkationScript.OnSetPositionForRespawn));
        var screen = Kit.At("landing", 0, 0).With(new Panel { Depth = 15 }, map);
        screen.ActiveSelf = false;
        return screen.Holding(Kit.Box("frame", 0, 0, Side + 2 * Frame, Side + 2 * Frame), sea.Holding(turned, aim, countdown));
    }

    /// <summary>The last seconds, over everything.</summary>
    public static SceneObject Message() => Kit.Text("landing message", "", 0, 0, 96, Theme.Accent, depth: 40).Outlined();

    static SceneObject Mark(Atlas shapes, string sprite, int side, int depth) =>
        Kit.At("mark", 0, 0).With(new Sprite { Atlas = shapes, Name = sprite, Width = side, Height = side, Depth = depth });
}
