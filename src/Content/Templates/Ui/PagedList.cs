using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Cards on pages that lie side by side, with arrows to turn them and a dot for each.</summary>
public static class PagedList
{
    const int MostPages = 8, DotSide = 10, ArrowSide = 36, Gap = 8;

    /// <summary>Hang the cards below "view" and lay them out with its <see cref="PagePanel"/>.</summary>
    /// <param name="delay">Seconds after which a page turns by itself.</param>
    public static SceneObject Build(string name, float x, float y, Vector2 card, int columns, int rows, float delay = float.MaxValue)
    {
        var cell = card + new Vector2(2 * Gap);
        var page = cell * new Vector2(columns, rows);
        var left = Kit.IconButton("left", "left", -(page.X + ArrowSide) / 2, 0, ArrowSide);
        var right = Kit.IconButton("right", "right", (page.X + ArrowSide) / 2, 0, ArrowSide);
        left.ActiveSelf = right.ActiveSelf = false;              // until there is a second page
        var row = new Grid { CellWidth = DotSide + Gap, Pivot = Pivot.Center };
        var dots = Kit.At("dots", 0, -page.Y / 2 - DotSide).With(row);
        dots.Parts.Add(Enumerable.Range(0, MostPages).Select(number => Kit.Icon($"{number}", "circle", 0, 0, DotSide, DotSide)));
        var pages = new PagePanel
        {
            w = card.X,
            h = card.Y,
            cols = columns,
            rows = rows,
            padding = new Vector2(Gap),
            left = left.Part<Button>(),
            right = right.Part<Button>(),
        };
        pages.rotator = new UIRotator { page = pages, dots = row, delay = delay };
        var scroll = new ScrollView { Horizontal = true, Vertical = false };
        var view = Kit.View("view", -page.X / 2, page.Y / 2, new Rect(0, -page.Y, page.X, page.Y), scroll).With(pages);
        var list = Kit.At(name, x, y).With(pages.rotator);
        list.Parts.Add([view, left, right, dots]);
        return list;
    }
}
