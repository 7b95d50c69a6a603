using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The tutorial's words, over a battle's picture.</summary>
static class TutorialHints
{
    const int Width = 660, Height = 46, FromTop = 36;
    const int KeySide = 54, KeyStep = 60;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var black = Kit.Cover("black", GameTheme.Night.WithAlpha(0.5f));
        var words = Kit.Text("words", "", 0, 0, Theme.LargeText, width: Width - 40);
        var keys = Kit.At("keys", 0, 0).Holding(KeyCap("W", 0, KeyStep), KeyCap("A", -KeyStep, 0), KeyCap("S", 0, 0), KeyCap("D", KeyStep, 0));
        var mouse = Mouse();
        mouse.ActiveSelf = false;
        var hand = Kit.At("hand", 0, -150).Holding(keys, mouse)
            .With(new TweenScale { From = Vector3.One, To = Vector3.One * 1.08f, Duration = 0.5f, PingPong = true });
        var box = Kit.Box("box", 0, 0, Width, Height, depth: 1).Holding(words);
        var hints = new UITutorial { box = box, black = black.Part<Sprite>(), label = words.Part<Label>(), hand = hand, keys = keys, mouse = mouse };
        return new SceneObject("tutorial").With(new Panel { Depth = 40 }, hints)
            .Holding(black, Kit.At("top", Pivot.Top, 0, -FromTop, box), hand);
    }

    /// <summary>A frame of light around a panel; it takes its size from that.</summary>
    public static SceneObject Glow() => Kit.Box("glow", 0, 0, 14, 14, Theme.Accent, depth: 6, sprite: "frame")
        .With(new TweenAlpha { From = 1, To = 0.25f, Duration = 0.45f, PingPong = true });

    static SceneObject KeyCap(string letter, int x, int y) =>
        Kit.Box("key " + letter, x, y, KeySide, KeySide, Theme.Accent, depth: 2).Holding(Kit.Text("letter", letter, 0, 1, Theme.TitleText, Theme.DarkText, depth: 3));

    /// <summary>A drawn mouse whose left button is lit.</summary>
    static SceneObject Mouse() => Kit.Box("mouse", 0, 30, 78, 116, Theme.Text, depth: 2).Holding(
        Kit.Box("left", -19, 30, 34, 48, Theme.Accent, depth: 3), Kit.Box("right", 19, 30, 34, 48, Theme.QuietText, depth: 3),
        Kit.Box("wheel", 0, 32, 8, 22, Theme.DarkText, depth: 4, sprite: "pill"));
}
