using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A <see cref="CardStrip"/> in its box: cards in a row, a bar below them, and a button over each end.</summary>
static class Strip
{
    static Theme Theme => Theme.Current;

    /// <param name="content">Counts from the middle of the box.</param>
    public static SceneObject Build(string name, float x, float y, int width, int height, params SceneObject[] content)
    {
        var bar = Kit.ScrollBar("bar", 0, -height / 2 + 12, width - 24, 8);
        var scroll = new ScrollView { Horizontal = true, Vertical = false, HorizontalBar = bar.Part<ScrollBar>() };
        var view = Kit.View("view", 0, 0, new Rect(-width / 2 + 10, -height / 2 + 20, width - 20, height - 28), scroll).Holding(content);
        var strip = new CardStrip { scroll = scroll, targetBtnL = Arrow(view, width, height, Pivot.Left), targetBtnR = Arrow(view, width, height, Pivot.Right) };
        return Kit.Box(name, x, y, width, height).Holding(view, bar, strip.targetBtnL.Object, strip.targetBtnR.Object).With(strip);
    }

    /// <summary>Stands above the cards, with the picture of what it leads to.</summary>
    static UiClickToMove Arrow(SceneObject view, int stripWidth, int stripHeight, Pivot side)
    {
        const int width = 76, height = 34;
        var way = side == Pivot.Left ? -1 : 1;
        var button = Kit.Button($"to_{side}", "", way * ((stripWidth - width) / 2f - 12), stripHeight / 2 - 21, width, height, Theme.Control);
        var picture = Kit.At("picture", -way * 12, 1).With(new Picture { Width = height - 6, Height = height - 6, Depth = 3, KeepsAspect = true });
        var move = new UiClickToMove { tex = picture.Part<Picture>(), sv = view.Part<ScrollView>(), panel = view.Part<Panel>(), tr = view };
        button.With(move, new Panel { Depth = 3 }).Holding(picture, Kit.Icon("arrow", side == Pivot.Left ? "left" : "right", way * 22, 1, 14, 14, depth: 3));
        return move;
    }
}
