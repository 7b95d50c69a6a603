using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The resource "Loading": the game's name over a valley, how far things are, and some advice.</summary>
public static class LoadingScreen
{
    const int BarWidth = 420, BarHeight = 14;
    const int AboveDialogs = 50_000;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var label = Kit.Text("state", "", 0, 104, Theme.LargeText);
        var advice = Kit.Text("advice", "", 0, 44, Theme.SmallText + 1, Theme.QuietText, width: 760);
        var bar = Kit.Bar("bar", 0, 74, BarWidth, BarHeight);
        var strip = new SceneObject("strip")
        {
            Transform = { LocalPosition = new Vector3(0, 74, 0) },
            Parts = { new Picture { Texture = Stripes(), Width = BarWidth - 4, Height = BarHeight - 4, Depth = 2 } },
        };
        var warning = Warning();
        var menu = new LoadingMenu
        {
            loadingLabel = label.Part<Label>(),
            advice = advice.Part<Label>(),
            loadingProgress = bar.Children[0].Part<Sprite>(),
            loadingAnim = strip.Part<Picture>(),
            warning = warning,
        };
        warning.Children[0].Part<Button>().Clicked.Add(menu, nameof(LoadingMenu.onRestartClick));
        var foot = new SceneObject("foot") { Parts = { new Anchor { Side = Pivot.Bottom }, label, bar, strip, advice, warning } };
        var blocker = new SceneObject("blocker") { Parts = { new Sprite { Name = "white", Color = Color.Clear }, new Anchor { FillsWidth = true, FillsHeight = true }, new HitBox() } };
        return new SceneObject("Loading")
        {
            ActiveSelf = false,
            Parts = { menu, new Panel { Depth = AboveDialogs }, blocker, Backdrop.Build(0.35f, AboveDialogs - 1), Logo(0, 60), foot },
        }.Localized();
    }

    public static SceneObject Logo(float x, float y)
    {
        var logo = Kit.Text("logo", "VANTOR", x, y, 84);
        if (logo.Get<Label>() is { } label) (label.GradientTop, label.GradientBottom, label.Spacing) = (Color.Hex(0xFFE0A3), Theme.Accent, new Vector2(8, 0));
        return logo;
    }

    static SceneObject Warning()
    {
        var restart = Kit.Button("restart", "ui_loading_restart", 0, -40, 260, 40);
        return new SceneObject("warning")
        {
            ActiveSelf = false,
            Transform = { LocalPosition = new Vector3(0, 230, 0) },
            Parts = { restart, Kit.Text("text", "ui_loading_slow", 0, 0, color: Theme.Accent, width: 700) },
        };
    }

    /// <summary>One slanted stripe that repeats.</summary>
    static Texture Stripes()
    {
        const int side = 24;
        var pixels = new Color32[side * side];
        for (var y = 0; y < side; y++)
            for (var x = 0; x < side; x++)
                pixels[y * side + x] = (x + y) % side < side / 2 ? Theme.Accent : (Theme.Accent * 0.72f).WithAlpha(1);
        return new Texture(side, side, pixels) { Name = "stripes", Repeat = true, Smooth = true };
    }
}
