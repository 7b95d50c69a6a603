using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What the eye meets without leaving the figure: arrows towards attackers, and how far shots stray.</summary>
static class AroundFigure
{
    const int Arrows = 6, Radius = 90, ArrowSide = 50;

    public static SceneObject Ring(Atlas shapes)
    {
        var arrows = Enumerable.Range(0, Arrows).Select(number => Arrow(number, shapes)).ToArray();
        var ring = Kit.At("ring", 0, 0).With(new DamageSprite
        {
            radius = Radius,
            damages = [.. arrows.Select(arrow => new DamageSprite.Sprite { Rotate = arrow, sprite = arrow.Children[0].Part<Sprite>() })],
        });
        ring.Parts.Add(arrows);
        return ring;
    }

    static SceneObject Arrow(int number, Atlas shapes)
    {
        var turned = Kit.At($"{number}", 0, 0);
        turned.ActiveSelf = false;
        var arrow = Kit.Icon("arrow", MapSprites.Arrow, Radius, 0, ArrowSide, ArrowSide, Theme.Current.Danger);
        arrow.Part<Sprite>().Atlas = shapes;
        turned.Add(arrow);
        return turned;
    }

    public static SceneObject Crosshair()
    {
        const int length = 10, thickness = 3;
        var arms = new[] { Arm("l", length, thickness), Arm("r", length, thickness), Arm("t", thickness, length), Arm("b", thickness, length) };
        var sprites = arms.Select(arm => arm.Part<Sprite>()).ToArray();
        var crosshair = Kit.At("crosshair", 0, 0).With(new HUDCrosshair { l = sprites[0], r = sprites[1], t = sprites[2], b = sprites[3] });
        crosshair.Parts.Add(arms);
        return crosshair;

        // White on white sand is nothing without an edge.
        static SceneObject Arm(string name, int width, int height) => Kit.Box(name, 0, 0, width, height, Theme.Current.Text, sprite: "white", depth: 1)
            .Holding(Kit.Box("edge", 0, 0, width + 3, height + 3, GameTheme.Night.WithAlpha(0.75f), sprite: "white"));
    }
}
