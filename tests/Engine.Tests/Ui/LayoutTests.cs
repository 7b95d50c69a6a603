/*
 * Checks where anchors, tables, grids, panels, tweens and springs put things, in units around the
 * middle of the screen. The constructor starts a new run at 1000 by 600, Box makes widgets of a
 * known size and Place reads their local position back. Tables and grids are asked directly
 * through Reposition and answer at once, while tweens and springs need frames, so those tests run
 * some before they compare.
 */
using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

public class LayoutTests
{
    public LayoutTests() => SitDown();

    static SceneObject Box(string name, int width, int height = 20, Pivot pivot = Pivot.Center) => Kit.Box(name, 0, 0, width, height, pivot: pivot);

    static Vector2 Place(SceneObject of) => new(of.Transform.LocalPosition.X, of.Transform.LocalPosition.Y);

    /// <summary>
    /// The smaller of width / 1000 and height / 600 gives the pixels per unit, and the other side
    /// gets the surplus: 1920 by 1080 has 1.8, so 1920 / 1.8 = 1067 units; 1024 by 768 has 1.024,
    /// so 768 / 1.024 = 750.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1067, 600)]
    [InlineData(1024, 768, 1000, 750)]
    [InlineData(1000, 600, 1000, 600)]
    [InlineData(2560, 1080, 1422, 600)]
    public void Screens_keep_1000_by_600_units(int width, int height, int unitsWide, int unitsHigh)
    {
        Screen.Resize(width, height);
        Assert.Equal((unitsWide, unitsHigh), (UiSpace.Width, UiSpace.Height));
        Assert.Equal(Vector2.Zero, UiSpace.FromPixel(new Vector2(width, height) / 2));
    }

    [Fact]
    public void An_anchor_follows_the_window()
    {
        var corner = new SceneObject("corner") { Parts = { new Anchor { Side = Pivot.TopRight, Offset = new Vector2(-10, -20) } } };
        var bar = new SceneObject("bar") { Parts = { new Sprite(), new Anchor { Side = Pivot.Top, FillsWidth = true } } };
        Scenes.Add(corner);
        Scenes.Add(bar);
        Assert.Equal(new Vector2(490, 280), Place(corner));
        Screen.Resize(1920, 1080);
        Assert.Equal(new Vector2(524, 280), Place(corner));
        Assert.Equal(1067, bar.Get<Sprite>()!.Width);
    }

    [Fact]
    public void Tables_and_grids_place_the_active_children_at_once_also_before_they_are_shown()
    {
        var row = new SceneObject("row")
        {
            ActiveSelf = false,
            Parts = { new Table { Columns = 0, Padding = new Vector2(5, 0) }, Box("a", 100), Box("hidden", 500), Box("b", 50), Box("c", 80) },
        };
        row.Children[1].ActiveSelf = false;
        Scenes.Add(row);
        row.Get<Table>()!.Reposition();
        // Columns = 0 makes a single row. Padding stands on both sides of a cell: a is at 5 + 50 =
        // 55 and ends its cell at 110, b is at 110 + 5 + 25 = 140, c at 170 + 5 + 40 = 215. The
        // hidden box takes no room and keeps its 0.
        Assert.Equal([55, 0, 140, 215], row.Children.Select(child => (int)child.Transform.LocalPosition.X));

        var column = new SceneObject("column")
        {
            Parts = { new Table { CellAlignment = Pivot.Right, Pivot = Pivot.Top }, Box("wide", 100), Box("narrow", 40) },
        };
        column.Get<Table>()!.Reposition();
        // The column is as wide as its widest box, 100 around the middle, so the narrow one ends
        // at 50 and has its centre at 50 - 20 = 30.
        Assert.Equal([new(0, -10), new(30, -30)], column.Children.Select(Place));

        var cells = new Grid { CellWidth = 10, CellHeight = 7, Limit = 2, Sorting = Sorting.Name };
        var grid = new SceneObject("grid") { Parts = { cells, Box("c", 1), Box("a", 1), Box("b", 1) } };
        Scenes.Add(grid);
        Layout.RemoveAllChildren(grid);
        foreach (var name in new[] { "c", "a", "b" }) grid.Add(Box(name, 1));
        cells.Reposition();
        // Sorted by name, a and b fill the first row and c starts the second, 7 lower; the
        // children themselves stay in the order c, a, b.
        Assert.Equal([new(0, -7), new(0, 0), new(10, 0)], Layout.ActiveChildren(grid).Select(Place));
        cells.Pivot = Pivot.Center;
        cells.Reposition();
        Assert.Equal([new(-5, -3.5f), new(-5, 3.5f), new(5, 3.5f)], Layout.ActiveChildren(grid).Select(Place));
        Runtime.Frame(0.02f);
        Assert.Equal(3, grid.Children.Count);
    }

    [Fact]
    public void A_child_on_its_way_arrives_where_the_layout_wants_it()
    {
        var grid = new SceneObject("grid") { Parts = { new Grid { CellWidth = 10, Pivot = Pivot.Top }, Box("a", 1), Box("b", 1) } };
        var table = new SceneObject("table") { Parts = { new Table { Columns = 0, Pivot = Pivot.Top }, Box("c", 10), Box("d", 10) } };
        Scenes.Add(grid);
        Scenes.Add(table);
        // The springs are on their way to 70 when Reposition runs; it has to change their goal and
        // not the place, which is still zero right after.
        foreach (var child in (SceneObject[])[grid.Children[1], table.Children[1]]) Spring.Begin(child, new Vector3(70, 0, 0));
        grid.Get<Grid>()!.Reposition();
        table.Get<Table>()!.Reposition();
        Assert.Equal(Vector2.Zero, Place(grid.Children[1]));
        Frame(100);
        Assert.Equal([new(-5, 0), new(5, 0), new(-5, -10), new(5, -10)], grid.Children.Concat(table.Children).Select(Place));
    }

    [Fact]
    public void Bounds_are_those_of_what_is_shown()
    {
        var content = new SceneObject("content") { Parts = { Box("a", 100, 20, Pivot.BottomLeft), Box("b", 10) } };
        content.Children[1].Transform.LocalPosition = new Vector3(-50, 0, 0);
        content.Children[1].Transform.LocalScale = new Vector3(2, 1, 1);
        // Box b is 10 * 2 = 20 wide around -50, so it reaches from -60 to -40 and sets the lower
        // corner.
        Assert.Equal((new Vector3(-60, -10, 0), new Vector3(100, 20, 0)), Corners(Layout.BoundsOf(content)));
        content.Children[1].ActiveSelf = false;
        Assert.Equal((new Vector3(0, 0, 0), new Vector3(100, 20, 0)), Corners(Layout.BoundsOf(content)));

        static (Vector3, Vector3) Corners(Bounds bounds) => (bounds.Min, bounds.Max);
    }

    [Fact]
    public void A_panel_tells_the_smallest_move_that_brings_something_inside()
    {
        var panel = new Panel { Clips = true, Clip = new Rect(-50, -50, 100, 100), ClipOffset = new Vector2(10, 0) };
        var holder = new SceneObject("panel") { Parts = { panel } };
        // Clip moved by ClipOffset spans -40 to 60 by -50 to 50. The right edge at 80 is 20 too
        // far and the lower edge at -55 is 5 too low, which gives (-20, 5).
        Assert.Equal(new Vector2(-20, 5), panel.ConstrainOffset(new Bounds(new Vector3(60, -55, 0), new Vector3(80, 0, 0))));
        Assert.Equal(Vector2.Zero, panel.ConstrainOffset(new Bounds(new Vector3(-40, -50, 0), new Vector3(60, 50, 0))));
        var large = new Bounds(new Vector3(-90, -160, 0), new Vector3(70, 40, 0));
        Assert.Equal(new Vector2(0, 10), panel.ConstrainOffset(large));          // it covers the area
        holder.Transform.LocalPosition = new Vector3(1, 2, 0);
        Assert.Equal([new(-39, -48, 0), new(-39, 52, 0), new(61, 52, 0), new(61, -48, 0)], panel.Corners);
    }

    [Theory]
    [InlineData("", 5, 10, 10)]
    [InlineData("waits", 0, 5, 10)]
    [InlineData("repeats", 5, 0, 5)]
    [InlineData("goes back and forth", 5, 10, 5)]
    [InlineData("from the end", 5, 0, 0)]
    public void A_tween_that(string does, float afterHalf, float afterOne, float later)
    {
        var box = Box("box", 10);
        Scenes.Add(box);
        var tween = TweenPosition.Begin(box, 0.08f, new Vector3(10, 0, 0), Ease.Linear);
        tween.Delay = does == "waits" ? 0.04f : 0;
        (tween.Repeats, tween.PingPong, tween.Backward) = (does == "repeats", does == "goes back and forth", does == "from the end");
        // The settings come after Begin, and Restart lets them count from the beginning. Each
        // sample below is 0.04 of 0.08 seconds, so "repeats" is at 5, back at 0, then at 5 again.
        tween.Restart();
        foreach (var expected in (float[])[afterHalf, afterOne, later])
        {
            Runtime.Frame(0.04f);
            Assert.Equal(expected, Place(box).X, 0.01f);
        }
    }

    [Fact]
    public void Tweens_and_springs_arrive_and_tell_it()
    {
        var box = Box("box", 10);
        Scenes.Add(box);
        var finished = 0;
        TweenScale.Begin(box, 0.1f, new Vector3(2)).Finished.Add(() => finished++);
        TweenAlpha.Begin(box, 0, 0.5f);
        Spring.Begin(box, new Vector3(100, 0, 0)).Finished.Add(() => finished++);
        Assert.Equal(0.5f, box.Get<Sprite>()!.Alpha);
        Runtime.Frame(0.05f);
        Assert.InRange(box.Transform.LocalScale.X, 1.2f, 1.8f);
        Frame(100);
        // Two handlers add to one counter, so a signal repeated in the frames after arrival would
        // show as more than 2.
        Assert.Equal((new Vector3(2), new Vector3(100, 0, 0), 2), (box.Transform.LocalScale, box.Transform.LocalPosition, finished));
    }
}
