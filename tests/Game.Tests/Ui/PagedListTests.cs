using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>Lists whose entries lie side by side, on pages or in one row.</summary>
public sealed class PagedListTests : ScreenTests
{
    static SceneObject Entry(int width, int height = 50) => Holding(new Sprite { Width = width, Height = height });

    /// <summary>Scrolls sideways behind that window.</summary>
    static SceneObject Strip(Rect window, PagePanel pages) =>
        Kit.View("list", 0, 0, window, new ScrollView { Horizontal = true, Vertical = false }).With(pages);

    static void Pass(float seconds)
    {
        for (var at = 0f; at < seconds; at += 0.05f) Runtime.Frame(0.05f);
    }

    [Fact]
    public void A_row_gives_each_child_its_own_width()
    {
        var table = new UIHTable { padding = new Vector2(5, 0) };
        var row = new SceneObject("row") { Parts = { table, Entry(100), Entry(50), new SceneObject("hidden") { ActiveSelf = false }, Entry(80) } };
        Scenes.Add(row);
        table.Reposition();
        Assert.Equal([55, 140, 0, 215], row.Children.Select(child => child.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(7, 2)]
    [InlineData(6, 1)]
    [InlineData(0, 0)]
    public void Entries_fill_pages_row_by_row(int entries, int pages)
    {
        var panel = new PagePanel { w = 100, h = 50, left = new Button(), right = new Button() };
        var list = Strip(new Rect(0, -100, 300, 100), panel);
        for (var i = 0; i < entries; i++) list.Add(Entry(100));
        Scenes.Add(new SceneObject("screen") { Parts = { list, Holding(panel.left), Holding(panel.right) } });
        panel.Reposition();
        Assert.Equal(pages, panel.numPages);
        Assert.Equal((false, pages > 1), (panel.left.IsEnabled, panel.right.IsEnabled));
        if (entries < 7) return;
        Assert.Equal(new Vector2(50, -75), At(list.Children[3]));
        Assert.Equal(new Vector2(350, -25), At(list.Children[6]));

        panel.onRight();
        Pass(3);
        Assert.Equal(300, list.Get<Panel>()!.ClipArea.X, 1.0);
        Assert.Equal((1, true, false), (panel.page, panel.left.IsEnabled, panel.right.IsEnabled));

        static Vector2 At(SceneObject entry) => new(entry.Transform.LocalPosition.X, entry.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_carousel_turns_its_pages_and_waits_longer_after_a_drag()
    {
        var dots = new SceneObject("dots") { Parts = { new Grid(), Entry(8), Entry(8), Entry(8) } };
        var panel = new PagePanel { w = 100, h = 50, cols = 1, rows = 1 };
        panel.rotator = new UIRotator { page = panel, dots = dots.Get<Grid>()!, delay = 4 };
        var list = Strip(new Rect(0, -50, 100, 50), panel);
        list.Parts.Add([Entry(100), Entry(100)]);
        Scenes.Add(new SceneObject("screen") { Parts = { list, dots, Holding(panel.rotator) } });
        panel.Reposition();
        Assert.Equal([true, true, false], dots.Children.Select(dot => dot.ActiveSelf));
        Pass(4.5f);
        Assert.Equal(1, panel.page);
        Pass(4);
        Assert.Equal(0, panel.page);

        foreach (var x in new[] { 90f, 60, 30, 20 })
        {
            Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, -25)));
            Input.Feed.Down(Key.Pointer0);
            Frames();
        }
        Input.Feed.Up(Key.Pointer0);
        Pass(7.5f);
        Assert.Equal((1, 100f), (panel.page, MathF.Round(list.Get<Panel>()!.ClipArea.X)));
        Pass(1);
        Assert.Equal(0, panel.page);
    }

    [Fact]
    public void A_clicked_entry_comes_into_the_middle_unless_a_sleeping_component_decides_that()
    {
        var list = Kit.List("list", 100, 50, 200, 100, 20);
        var view = list.Child("view")!;
        var rows = view.Child("rows")!;
        for (var i = 0; i < 20; i++) rows.Add(Entry(180, 18));
        rows.Get<Grid>()!.Reposition();
        var entry = rows.Children[7];
        entry.Add(new UiClickToMove { sv = view.Get<ScrollView>(), panel = view.Get<Panel>(), tr = entry });
        Scenes.Add(list);
        Frames();
        entry.Send("OnClick");
        Pass(3);
        Assert.Equal(50, entry.Transform.Position.Y, 0.5);

        rows.Add(new CenterOnChild { Enabled = false });
        var other = rows.Children[12];
        other.Add(new UiClickToMove { panel = view.Get<Panel>(), tr = other });
        other.Send("OnClick");
        Pass(3);
        Assert.Equal(50, entry.Transform.Position.Y, 0.5);
    }
}
