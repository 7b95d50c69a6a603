using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Ear;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>What toggles tell, alone and in a group.</summary>
public class ToggleTests
{
    public ToggleTests() => SitDown();

    static Toggle ToggleOf(string name, float x, bool on = false, string group = "g")
    {
        var toggle = new Toggle { Group = group, StartsOn = on };
        Pad(name, x, toggle);
        return toggle;
    }

    static (Toggle A, Toggle B) TwoToggles()
    {
        Toggle a = ToggleOf("a", -200, on: true), b = ToggleOf("b", 200);
        a.Changed.Add(() => Told.Add($"a: {a.Value} {b.Value}, current a {Toggle.Current == a}"));
        b.Changed.Add(() => Told.Add($"b: {a.Value} {b.Value}, current a {Toggle.Current == a}"));
        return (a, b);
    }

    [Fact]
    public void Of_a_group_the_lit_one_goes_off_first_and_both_values_stand_in_both_events()
    {
        var (a, b) = TwoToggles();
        Put(a.Object, b.Object);
        Click(200, 0);
        Assert.Equal(["a: False True, current a True", "b: False True, current a False"], Told);
        Assert.Null(Toggle.Current);

        Told.Clear();
        Click(200, 0);
        Assert.Empty(Told);

        b.MayBeNone = true;
        Click(200, 0);
        Assert.Equal(["b: False False, current a False"], Told);
    }

    [Fact]
    public void A_tab_shows_whether_it_is_the_open_one()
    {
        SceneObject first = Kit.Tab("first", "First", "pages", -200, 0, on: true), second = Kit.Tab("second", "Second", "pages", 200, 0);
        Put(first, second);
        Check(first, second);
        Click(200, 0);
        Check(second, first);

        static void Check(SceneObject open, SceneObject other)
        {
            Point(0, 200);
            Frame(12);
            Assert.Equal((true, false), (open.Child("mark")!.Active, other.Child("mark")!.Active));
            Assert.Equal((Theme.Current.Text, Theme.Current.QuietText), (ColorOf(open), ColorOf(other)));
        }

        static Color ColorOf(SceneObject tab) => tab.Child("text")!.Get<Label>()!.Color;
    }

    [Fact]
    public void A_toggle_that_starts_on_tells_it_once_and_a_value_written_before_replaces_that()
    {
        var (a, b) = TwoToggles();
        var screen = new SceneObject("screen") { ActiveSelf = false, Parts = { a.Object, b.Object } };
        Scenes.Add(screen);
        Assert.True(a.Value);
        Frame();
        Assert.Empty(Told);
        screen.ActiveSelf = true;
        Frame();
        screen.ActiveSelf = false;
        screen.ActiveSelf = true;
        Frame();
        Assert.Equal(["a: True False, current a True"], Told);

        Told.Clear();
        (a, b) = TwoToggles();
        screen = new SceneObject("screen") { ActiveSelf = false, Parts = { a.Object, b.Object } };
        Scenes.Add(screen);
        b.Value = true;
        Assert.Equal(["a: False True, current a True", "b: False True, current a False"], Told);
        screen.ActiveSelf = true;
        Frame();
        Assert.Equal(2, Told.Count);
    }

    [Fact]
    public void A_handler_may_write_its_own_widget_again()
    {
        var lone = ToggleOf("a", 0);
        lone.Changed.Add(() =>
        {
            Told.Add("on " + lone.Value);
            lone.Value = false;
            Told.Add("done " + lone.Value);
        });
        Put(lone.Object);
        Click(0, 0);
        Assert.Equal(["on True", "on False", "done False", "done False"], Told);
        Assert.False(lone.Value);

        var restless = new ProgressBar();
        var runs = 0;
        restless.Changed.Add(() => restless.Value = ++runs % 2 == 0 ? 0.25f : 0.75f);
        restless.Value = 1;
        Assert.InRange(runs, 2, 100);
    }

    [Fact]
    public void A_change_that_a_handler_has_overtaken_is_not_told()
    {
        var (a, b) = TwoToggles();
        Put(a.Object, b.Object);
        a.Changed.Add(() => a.Value = true);
        b.Value = true;
        Assert.Equal(["a: False True, current a True", "b: True False, current a False", "a: True False, current a True"], Told);
    }

    [Fact]
    public void The_copy_of_a_lit_toggle_tells_that_it_is_on()
    {
        Ear ear = new() { Name = "copy" };
        var toggle = new Toggle { Value = true };
        toggle.Changed.Add(ear, "Heard");
        new Template(Pad("row", 0, ear, toggle)).Spawn();
        Frame(2);
        Assert.Equal("copy heard", Assert.Single(Told, line => line.EndsWith("heard")));
    }
}
