using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Bottom left: health as a number and a bar, with armour above and stamina below it.</summary>
static class HealthCorner
{
    const int Width = 216, Height = 46, BarWidth = 112, BarX = 36;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var number = Kit.Text("number", "", -68, 1, Theme.TitleText, pivot: Pivot.Left, width: 56);
        return HudScene.Corner("health", Pivot.BottomLeft, 0, HudScene.Edge + Height / 2, new(HudScene.Edge + Width, HudScene.Edge + Height),
            Kit.Box("box", HudScene.Edge + Width / 2, 0, Width, Height).Holding(
                Kit.Icon("plus", "plus", -88, 0, 26, 26, Theme.Go),
                number,
                Bar("hp", 0, 12, Theme.Go, number.Part<Label>()),
                Bar("armour", 12, 6, GameTheme.Armour),
                Bar("stamina", -12, 4, Theme.QuietText)));
    }

    static SceneObject Bar(string name, float y, int height, Color color, Label? label = null)
    {
        var bar = Kit.Bar(name, BarX, y, BarWidth, height, color);
        return bar.With(new HUDBar { bar = bar.Part<ProgressBar>(), label = label });
    }
}
