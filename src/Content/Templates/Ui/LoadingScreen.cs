using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The resource "Loading": the game's name over a valley, how far things are, and some advice.</summary>
public static class LoadingScreen
{
    const int BarWidth = 420, BarHeight = 14, LightHeight = 6;
    const int AboveDialogs = 50_000;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var label = Kit.Text("state", "", 0, 104, Theme.LargeText);
        var advice = Kit.Text("advice", "", 0, 44, Theme.SmallText + 1, Theme.QuietText, width: 760);
        var bar = Kit.Bar("bar", 0, 74, BarWidth, BarHeight);
        var light = new Picture { Texture = RunningLight(BarWidth - 4), Width = BarWidth - 4, Height = LightHeight, Depth = 2 };
        var strip = Kit.At("strip", 0, 74).With(light);
        var warning = Warning();
        var menu = new LoadingMenu
        {
            loadingLabel = label.Part<Label>(),
            advice = advice.Part<Label>(),
            loadingProgress = bar.Children[0].Part<Sprite>(),
            loadingAnim = light,
            warning = warning,
            reason = warning.Children[1].Part<Label>(),
            restart = warning.Children[0],
        };
        warning.Children[0].Part<Button>().Clicked.Add(menu, nameof(LoadingMenu.onRestartClick));
        var foot = Kit.At("foot", Pivot.Bottom, 0, 0, label, bar, strip, advice, warning);
        var blocker = Kit.Cover("blocker", Color.Clear);
        blocker.Add(new HitBox());
        return new SceneObject("Loading")
        {
            ActiveSelf = false,
            Parts = { menu, new Panel { Depth = AboveDialogs }, blocker, Backdrop.Build(0.35f, AboveDialogs - 1), Logo(0, 60), foot },
        }.Localized();
    }

    public static SceneObject Logo(float x, float y)
    {
        var logo = Kit.Text("logo", "VANTOR", x, y, 84);
        var label = logo.Part<Label>();
        (label.GradientTop, label.GradientBottom, label.Spacing) = (Color.Hex(0xFFE0A3), Theme.Accent, new Vector2(8, 0));
        return logo;
    }

    static SceneObject Warning()
    {
        const int width = 620;
        var warning = Kit.Box("warning", 0, 206, width, 104);
        warning.ActiveSelf = false;
        warning.Add(Kit.Button("restart", "ui_loading_restart", 0, -22, 300, 40));
        warning.Add(Kit.Text("text", "ui_loading_slow", 0, 28, Theme.SmallText + 1, width: width - 4 * Theme.Space));
        return warning;
    }

    /// <summary>A light as long as a third of the bar that runs through it: nobody knows yet how far things are.</summary>
    static Texture RunningLight(int width)
    {
        var length = width / 3f;
        var pixels = Enumerable.Range(0, width).Select(x => (Color32)Theme.Accent.WithAlpha(Strength(x)));
        return new Texture(width, 1, [.. pixels]) { Name = "running light", Repeat = true, Smooth = true };

        float Strength(int x) => MathF.Max(0, 1 - MathF.Abs(x - width / 2f) / (length / 2));
    }
}
