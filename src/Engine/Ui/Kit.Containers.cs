using System.Numerics;

namespace Vantor.Engine.Ui;

// What holds other things: lists and windows.
partial class Kit
{
    /// <summary>Shows a part of what hangs below it and scrolls to the rest. The part is given in its own space.</summary>
    public static SceneObject View(string name, float x, float y, Rect part, ScrollView scroll, int panelDepth = 1) =>
        At(name, x, y).With(new Panel { Depth = panelDepth, Clips = true, Clip = part }, scroll, new HitBox());

    /// <summary>
    /// A scroll view with its bar. Rows are as wide as the object found at "view/rows" has cells; <see cref="RowList"/> fills them.
    /// </summary>
    public static SceneObject List(string name, float x, float y, int width, int height, float rowHeight, int columns = 1,
        string emptyText = "", int panelDepth = 1)
    {
        const int barWidth = 8;
        var rowWidth = (width - barWidth - Theme.Space) / columns;
        var bar = ScrollBar("bar", width / 2f - barWidth / 2f, 0, barWidth, height);
        var rows = At("rows", -width / 2f + rowWidth / 2f, height / 2f - rowHeight / 2f)
            .With(new Grid { CellWidth = rowWidth, CellHeight = rowHeight, Limit = columns });
        var scroll = new ScrollView { VerticalBar = bar.Get<ScrollBar>() };
        var view = View("view", 0, 0, new Rect(-width / 2f, -height / 2f, width - barWidth, height), scroll, panelDepth);
        view.Add(rows);
        var empty = Text("empty", emptyText, 0, 0, color: Theme.QuietText, width: width - 4 * Theme.Space);
        var list = At(name, x, y).With(new RowList { View = scroll, Rows = rows, Empty = empty });
        list.Parts.Add([view, bar, empty]);
        return list;
    }

    /// <summary>The same for rows of different heights, one below the other.</summary>
    public static SceneObject Texts(string name, float x, float y, int width, int height, int gap = 4, string emptyText = "")
    {
        var list = List(name, x, y, width, height, 0, emptyText: emptyText);
        var rows = list.Get<RowList>()!.Rows;
        rows.Get<Grid>()!.DestroyNow();
        rows.Add(new Table { Padding = new Vector2(0, gap) });
        rows.Transform.LocalPosition = new Vector3(-width / 2f, height / 2f, 0);
        return list;
    }

    public static SceneObject ScrollBar(string name, float x, float y, int width, int height, int depth = 1)
    {
        var upright = height > width;
        var bar = Box(name, x, y, width, height, Theme.Sunk, depth: depth, sprite: "pill");
        var thumb = Box("thumb", 0, 0, width, height, Theme.QuietText, depth: depth + 1, sprite: "pill");
        bar.Add(thumb);
        return bar.With(new HitBox { Size = new Vector2(width + (upright ? 12 : 0), height + (upright ? 0 : 12)) }, new ScrollBar
        {
            Background = bar.Get<Sprite>(),
            Foreground = thumb.Get<Sprite>(),
            Direction = upright ? FillDirection.TopToBottom : FillDirection.LeftToRight,
        });
    }

    /// <summary>
    /// A window over the others: its own panel, the dark backdrop "black" that keeps the pointer from what is below, the "box" and
    /// the "title". Add what it shows to the result; the middle is (0, 0).
    /// </summary>
    public static SceneObject Dialog(string name, string title, int width, int height)
    {
        var black = Cover("black", Theme.Backdrop, depth: -20).With(new HitBox());
        var box = Box("box", 0, 0, width, height, Theme.Panel.WithAlpha(1), depth: -10).With(new HitBox());
        var shadow = Box("shadow", 0, -6, width + 44, height + 44, Color.Black.WithAlpha(0.4f), depth: -11, sprite: "soft");
        var dialog = At(name, 0, 0).With(new Panel { Depth = 100 });
        dialog.Parts.Add([black, shadow, box]);
        if (title.Length > 0) dialog.Add(Text("title", title, 0, height / 2f - 36, Theme.TitleText, width: width - 8 * Theme.Space));
        return dialog;
    }
}
