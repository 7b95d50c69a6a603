using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

public class LayoutTests
{
    public LayoutTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1000, 600);
    }

    static SceneObject Box(string name, int width, int height = 20, Pivot pivot = Pivot.Center) => Kit.Box(name, 0, 0, width, height, pivot: pivot);

    static Vector2 Place(SceneObject of) => new(of.Transform.LocalPosition.X, of.Transform.LocalPosition.Y);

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
        Assert.Equal([55, 0, 140, 215], row.Children.Select(child => (int)child.Transform.LocalPosition.X));

        var column = new SceneObject("column")
        {
            Parts = { new Table { CellAlignment = Pivot.Right, Pivot = Pivot.Top }, Box("wide", 100), Box("narrow", 40) },
        };
        column.Get<Table>()!.Reposition();
        Assert.Equal([new(0, -10), new(30, -30)], column.Children.Select(Place));

        var cells = new Grid { CellWidth = 10, CellHeight = 7, Limit = 2, Sorting = Sorting.Name };
        var grid = new SceneObject("grid") { Parts = { cells, Box("c", 1), Box("a", 1), Box("b", 1) } };
        Scenes.Add(grid);
        Layout.RemoveAllChildren(grid);
        foreach (var name in new[] { "c", "a", "b" }) grid.Add(Box(name, 1));
        cells.Reposition();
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
        Assert.Equal((new Vector3(-60, -10, 0), new Vector3(100, 20, 0)), Corners(Layout.BoundsOf(content)));
        content.Children[1].ActiveSelf = false;
        Assert.Equal((new Vector3(0, 0, 0), new Vector3(100, 20, 0)), Corners(Layout.BoundsOf(content)));

        static (Vector3, Vector3) Corners(Bounds bounds) => (bounds.Min, bounds.Max);
    }

    // ---- scrolling ----

    static (SceneObject List, ScrollView View, ScrollBar Bar) List(int rows)
    {
        var list = Kit.List("list", 0, 0, 200, 100, 20);
        Scenes.Add(list);
        list.Get<RowList>()!.Fill(new Template(Box("row", 180)), Enumerable.Range(0, rows), (_, _) => { });
        return (list, list.Child("view")!.Get<ScrollView>()!, list.Child("bar")!.Get<ScrollBar>()!);
    }

    static float Top(ScrollView view) => view.ContentBounds.Max.Y - view.Panel.ClipArea.Top;

    [Fact]
    public void Scrolling_by_any_means_writes_the_bar_and_the_end_is_exactly_one()
    {
        var (_, view, bar) = List(13);
        var told = new List<float>();
        bar.Changed.Add(() => told.Add(bar.Value));
        Assert.Equal((0, 0), (bar.Value, Top(view)));
        view.MoveBy(new Vector2(0, 80));
        view.MoveBy(new Vector2(0, 79.99f));
        Assert.Equal([0.5f, 1f], told);

        bar.Value = 0.25f;
        Assert.Equal(40, Top(view), 0.01f);

        Click(96, -45);                                      // on the bar, below its thumb
        Assert.Equal((1, 160), (bar.Value, (int)MathF.Round(Top(view))));
        view.ResetPosition();
        view.MoveBy(new Vector2(0, 540));                    // a script may go on for ever
        Frame(20);
        Assert.Equal(540, Top(view), 0.01f);
        view.ResetPosition();
        Assert.Equal((0, 0), (bar.Value, Top(view)));
    }

    [Fact]
    public void A_drag_beyond_the_end_springs_back_and_ends_a_spring()
    {
        var (_, view, bar) = List(13);
        Point(0, 0);
        Input.Feed.Down(Key.Pointer0);
        Runtime.Frame(0.02f);
        Point(0, 30);
        Assert.True(view.IsDragging);
        Assert.Equal(30, Top(view), 0.01f);
        Point(0, -45);
        var beyond = Top(view);
        Assert.InRange(beyond, -50, -1);
        Point(0, -65);
        Assert.Equal(-10, Top(view) - beyond, 0.01f);        // there it follows only half of the way
        Input.Feed.Up(Key.Pointer0);
        Frame(100);
        Assert.False(view.IsDragging);
        Assert.Equal(0, Top(view), 0.1f);

        Point(0, 0);
        Input.Feed.Scroll(-1);
        Frame(100);
        Assert.Equal(view.WheelFactor, Top(view), 0.1f);
        Input.Feed.Scroll(-100);
        Frame(100);
        Assert.Equal(1, bar.Value);
    }

    [Fact]
    public void A_list_that_is_let_go_in_motion_glides_on()
    {
        var (_, view, _) = List(100);
        Point(0, -40);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        for (var y = -30; y <= 40; y += 10) Point(0, y);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Assert.InRange(Top(view), 80, 100);
        Frame(100);
        var rest = Top(view);
        Assert.InRange(rest, 120, 300);
        Frame(10);
        Assert.Equal(rest, Top(view));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 30)]
    public void A_list_of_a_scene_begins_at_its_beginning_unless_a_script_has_placed_it(float moved, float top)
    {
        var view = Kit.View("view", 0, 0, new Rect(-50, -50, 100, 100), new ScrollView());
        view.Add(Kit.Box("tall", 7, 0, 100, 400));
        if (moved > 0)
        {
            view.Get<ScrollView>()!.ResetPosition();
            view.Get<ScrollView>()!.MoveBy(new Vector2(0, moved));
        }
        Scenes.Add(view);
        Frame();
        Assert.Equal(top, Top(view.Get<ScrollView>()!), 0.01f);
    }

    [Fact]
    public void A_list_at_its_end_leaves_the_wheel_to_the_one_around_it()
    {
        var outer = Kit.View("outer", 0, 0, new Rect(-150, -150, 300, 300), new ScrollView());
        outer.Add(Kit.Box("tall", 0, 0, 300, 900));
        Scenes.Add(outer);
        var (list, inner, bar) = List(13);
        list.Transform.SetParent(outer);
        outer.Get<ScrollView>()!.ResetPosition();
        list.Transform.Position = Vector3.Zero;
        Point(0, 0);
        Input.Feed.Scroll(-100);
        Frame(100);
        Assert.Equal((1, 0), (bar.Value, Top(outer.Get<ScrollView>()!)));
        Input.Feed.Scroll(-1);
        Frame(100);
        Assert.Equal(60, Top(outer.Get<ScrollView>()!), 0.1f);
    }

    [Fact]
    public void A_short_list_stays_at_its_beginning_and_an_empty_one_says_so()
    {
        var (list, view, bar) = List(2);
        Assert.False(list.Child("empty")!.ActiveSelf);
        Assert.Equal((0, 0), (bar.Value, Top(view)));
        view.MoveBy(new Vector2(0, -30));
        Assert.True(view.RestrictWithinBounds(atOnce: true));
        Assert.Equal(0, Top(view), 0.01f);
        list.Get<RowList>()!.Clear();
        Assert.True(list.Child("empty")!.ActiveSelf);
    }

    [Fact]
    public void A_panel_tells_the_smallest_move_that_brings_something_inside()
    {
        var panel = new Panel { Clips = true, Clip = new Rect(-50, -50, 100, 100), ClipOffset = new Vector2(10, 0) };
        var holder = new SceneObject("panel") { Parts = { panel } };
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
        Assert.Equal((new Vector3(2), new Vector3(100, 0, 0), 2), (box.Transform.LocalScale, box.Transform.LocalPosition, finished));
    }
}
