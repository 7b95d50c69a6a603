using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Shows the chosen one of several texts; a click unfolds the others.</summary>
public static class PopupList
{
    const int TextSize = 16, Margin = 6, BarWidth = 8;

    static Theme Theme => Theme.Current;

    /// <param name="rows">So many texts are seen at once; the others are scrolled to.</param>
    public static SceneObject Build(string name, float x, float y, int width, int height = 40, int rows = 5, params List<string> items)
    {
        var list = new UIPopupListEx
        {
            items = items,
            fontSize = TextSize,
            textColor = Theme.Text,
            highlightColor = Theme.Accent.WithAlpha(0.3f),
            popupPrefab = new Template(Unfolded(width, rows * (TextSize + 2 * Margin) + 2 * Margin)),
            padding = new Vector2(2 * Margin),
        };
        var control = Kit.Button(name, "", x, y, width, height);
        control.Add(list);
        control.Add(Kit.Icon("arrow", "down", width / 2f - 20, 1, 14, 14, Theme.QuietText));
        if (control.Child("text") is not { } text) return control;
        text.Transform.LocalPosition = new Vector3(-width / 2f + 2 * Margin, 1, 0);
        list.label = text.Part<Label>();
        (list.label.Pivot, list.label.Width) = (Pivot.Left, width - 50);
        return control;
    }

    /// <summary>The unfolded list; its upper left corner is at (0, 0).</summary>
    static SceneObject Unfolded(int width, int height)
    {
        var bar = Kit.ScrollBar("bar", width - Margin - BarWidth / 2f, -height / 2f, BarWidth, height - 2 * Margin, 2);
        var part = new Rect(Margin, Margin - height, width - 3 * Margin - BarWidth, height - 2 * Margin);
        var view = Kit.View("view", 0, 0, part, new ScrollView { VerticalBar = bar.Part<ScrollBar>() });
        var list = Kit.Box("popup", 0, 0, width, height, Theme.Sunk.WithAlpha(1), Pivot.TopLeft);
        list.Add(new HitBox());
        list.Parts.Add([view, bar]);
        return list;
    }
}
