using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>Lists and pages that are larger than their place on the screen.</summary>
public class ScrollTests
{
    public ScrollTests() => SitDown();

    static (SceneObject List, ScrollView View, ScrollBar Bar) List(int rows)
    {
        var list = Kit.List("list", 0, 0, 200, 100, 20);
        Scenes.Add(list);
        list.Get<RowList>()!.Fill(new Template(Kit.Box("row", 0, 0, 180, 20)), Enumerable.Range(0, rows), (_, _) => { });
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
    public void A_list_whose_rows_come_later_begins_with_the_first()
    {
        var view = Kit.View("view", 0, 0, new Rect(-50, -50, 100, 100), new ScrollView());
        Scenes.Add(view);
        Frame();
        for (var row = 0; row < 10; row++) view.Add(Kit.Box("row", 0, 40 - row * 20, 100, 20));
        Frame();
        Assert.Equal(0, Top(view.Get<ScrollView>()!), 0.01f);
    }

    [Fact]
    public void A_list_at_its_end_leaves_the_wheel_to_the_one_around_it()
    {
        var outer = Kit.View("outer", 0, 0, new Rect(-150, -150, 300, 300), new ScrollView());
        outer.Add(Kit.Box("tall", 0, 0, 300, 900));
        Scenes.Add(outer);
        var (list, _, bar) = List(13);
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

    /// <summary>Five pages side by side: what was dragged comes to rest with one of them in the middle.</summary>
    [Fact]
    public void A_sideways_list_rests_on_a_whole_page()
    {
        var bar = Kit.ScrollBar("bar", 0, -60, 100, 8);
        var scroll = new ScrollView { Horizontal = true, Vertical = false, HorizontalBar = bar.Get<ScrollBar>() };
        var view = Kit.View("view", 0, 0, new Rect(-50, -50, 100, 100), scroll);
        for (var page = 0; page < 5; page++) view.Add(Kit.Box($"{page}", page * 100, 0, 100, 100));
        var center = view.Add(new CenterOnChild());
        Scenes.Add(new SceneObject("screen") { Parts = { view, bar } });
        Frame();
        Point(40, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        for (var x = 30; x >= -40; x -= 10) Point(x, 0);
        Frame(5);
        Input.Feed.Up(Key.Pointer0);
        Frame(200);
        Assert.Equal("1", center.Centered?.Name);
        Assert.Equal(-100, scroll.ContentBounds.Min.X - scroll.Panel.ClipArea.X, 1f);
        Assert.Equal(0.25f, scroll.HorizontalBar!.Value, 0.01f);
        scroll.HorizontalBar.Value = 1;
        Assert.Equal(scroll.Panel.ClipArea.Right, scroll.ContentBounds.Max.X, 0.1f);
    }

    /// <summary>A strip of five pages in a long list: a player who drags up or down means the list, wherever he takes hold.</summary>
    [Theory]
    [InlineData(4, 30, 0, 30)]
    [InlineData(-30, 4, -30, 0)]
    public void A_strip_takes_the_drags_along_it_and_leaves_the_others_to_the_list_around_it(float x, float y, float turned, float scrolled)
    {
        ScrollView list = new(), strip = new() { Horizontal = true, Vertical = false };
        var inner = Kit.View("strip", 0, 0, new Rect(-50, -50, 100, 100), strip, panelDepth: 2);
        inner.Add(Kit.Box("pages", 200, 0, 500, 100));
        var outer = Kit.View("list", 0, 0, new Rect(-150, -150, 300, 300), list);
        outer.Add(Kit.Box("tall", 0, -300, 300, 900));
        outer.Add(inner);
        Scenes.Add(outer);
        Point(0, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Point(x, y);
        Assert.Equal((turned, scrolled), (strip.ContentBounds.Min.X - strip.Panel.ClipArea.X, Top(list)));
    }

    [Fact]
    public void A_click_does_not_stop_a_list_on_its_way_back()
    {
        var (_, view, _) = List(13);
        view.MoveBy(new Vector2(0, -40));
        view.RestrictWithinBounds(atOnce: false);
        Frame(2);
        Point(0, -30);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        var held = Top(view);
        Assert.InRange(held, -40, -1);
        Frame(10);
        Assert.Equal(held, Top(view));
        Input.Feed.Up(Key.Pointer0);
        Frame(100);
        Assert.Equal(0, Top(view), 0.1f);
    }
}
