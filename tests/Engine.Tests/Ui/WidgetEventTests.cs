using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>What a player or the code does to a widget, and what is told in which order.</summary>
public class WidgetEventTests
{
    static readonly List<string> told = [];

    public WidgetEventTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1000, 600);
        told.Clear();
    }

    sealed class Ear : Component
    {
        public string Name = "";

        protected override void OnCreate() => told.Add(Name + "create");
        protected override void OnEnable() => told.Add(Name + "enable " + Name);
        protected override void OnStart() => told.Add(Name + "start");
        void OnPress(bool down) => told.Add("press " + down);
        void OnClick() => told.Add("click");
        void OnDoubleClick() => told.Add("double click");
        void OnDragStart() => told.Add("drag start");
        void OnDrag(Vector2 delta) => told.Add("drag " + delta.X);
        void OnDragEnd() => told.Add("drag end");
        void Heard() => told.Add(Name + " heard");
    }

    static SceneObject Pad(string name, float x = 0, params ReadOnlySpan<Component> parts)
    {
        var pad = Kit.Box(name, x, 0, 100, 100);
        pad.Add(new HitBox());
        foreach (var part in parts) pad.Add(part);
        return pad;
    }

    static Toggle ToggleOf(string name, float x, bool on = false, string group = "g")
    {
        var toggle = new Toggle { Group = group, StartsOn = on };
        Pad(name, x, toggle);
        return toggle;
    }

    static void Put(params SceneObject[] objects)
    {
        var root = new SceneObject("screen");
        foreach (var part in objects) root.Add(part);
        Scenes.Add(root);
        Frame();
        told.Clear();
    }

    static (Toggle A, Toggle B) TwoToggles(bool mayBeNone = false)
    {
        Toggle a = ToggleOf("a", -200, on: true), b = ToggleOf("b", 200);
        a.MayBeNone = b.MayBeNone = mayBeNone;
        a.Changed.Add(() => told.Add($"a: {a.Value} {b.Value}, current a {Toggle.Current == a}"));
        b.Changed.Add(() => told.Add($"b: {a.Value} {b.Value}, current a {Toggle.Current == a}"));
        return (a, b);
    }

    [Fact]
    public void Of_a_group_the_lit_one_goes_off_first_and_both_values_stand_in_both_events()
    {
        var (a, b) = TwoToggles();
        Put(a.Object, b.Object);
        Click(200, 0);
        Assert.Equal(["a: False True, current a True", "b: False True, current a False"], told);
        Assert.Null(Toggle.Current);

        told.Clear();
        Click(200, 0);
        Assert.Empty(told);

        b.MayBeNone = true;
        Click(200, 0);
        Assert.Equal(["b: False False, current a False"], told);
    }

    [Fact]
    public void A_toggle_that_starts_on_tells_it_once_and_a_value_written_before_replaces_that()
    {
        var (a, b) = TwoToggles();
        var screen = new SceneObject("screen") { ActiveSelf = false, Parts = { a.Object, b.Object } };
        Scenes.Add(screen);
        Assert.True(a.Value);
        Frame();
        Assert.Empty(told);
        screen.ActiveSelf = true;
        Frame();
        screen.ActiveSelf = false;
        screen.ActiveSelf = true;
        Frame();
        Assert.Equal(["a: True False, current a True"], told);

        told.Clear();
        (a, b) = TwoToggles();
        screen = new SceneObject("screen") { ActiveSelf = false, Parts = { a.Object, b.Object } };
        Scenes.Add(screen);
        b.Value = true;
        Assert.Equal(["a: False True, current a True", "b: False True, current a False"], told);
        screen.ActiveSelf = true;
        Frame();
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void A_handler_may_write_its_own_widget_again()
    {
        var lone = ToggleOf("a", 0);
        lone.Changed.Add(() =>
        {
            told.Add("on " + lone.Value);
            lone.Value = false;
            told.Add("done " + lone.Value);
        });
        Put(lone.Object);
        Click(0, 0);
        Assert.Equal(["on True", "on False", "done False", "done False"], told);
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
        Assert.Equal(["a: False True, current a True", "b: True False, current a False", "a: True False, current a True"], told);
    }

    [Fact]
    public void A_slider_tells_each_new_value_once()
    {
        var slider = Kit.Slider("slider", 0, 0, 200).Get<Slider>()!;
        slider.Changed.Add(() => told.Add($"{slider.Value:0.00} {ProgressBar.Current == slider}"));
        Put(slider.Object);
        slider.Value = 0.25f;
        slider.Value = 0.25f;
        Assert.Equal(["0.25 True"], told);

        told.Clear();
        Input.Feed.Point(Pixel(-50, 0));
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Assert.Empty(told);
        foreach (var x in new[] { 0, 0, 50, 500 })
        {
            Input.Feed.Point(Pixel(x, 0));
            Frame();
        }
        Assert.Equal(["0.50 True", "0.75 True", "1.00 True"], told);
    }

    [Fact]
    public void Arrow_keys_lead_to_a_neighbour_and_set_a_slider()
    {
        SceneObject slider = Kit.Slider("slider", 0, 0, 200, 0.5f), button = Pad("button", 300, new Ear());
        slider.Get<Slider>()!.Steps = 5;
        button.Add(new KeyNavigation { Left = slider });
        Put(slider, button);
        slider.Get<Slider>()!.Value = 0.55f;                   // the nearest step is 0.5
        Touch.Selected = button;
        Tap(Key.Return);
        Tap(Key.Left);
        Tap(Key.Left);
        Assert.Equal(["click"], told);
        Assert.Equal((slider, 0.25f), (Touch.Selected, slider.Get<Slider>()!.Value));
    }

    [Fact]
    public void A_drag_is_no_click()
    {
        Put(Pad("pad", 0, new Ear()));
        Input.Feed.Point(Pixel(0, 0));
        Frame();
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Input.Feed.Point(Pixel(20, 0));
        Frame();
        Input.Feed.Point(Pixel(300, 0));
        Frame();
        Assert.Equal(new Vector2(300, 0), Touch.TotalDrag);
        Assert.Equal("pad", Touch.Pressed?.Name);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Assert.Equal(["press True", "drag start", "drag 20", "drag 280", "drag end", "press False"], told);

        told.Clear();
        Click(0, 0);
        Click(3, 0);
        Assert.Equal(["press True", "press False", "click", "press True", "press False", "click", "double click"], told);
    }

    [Fact]
    public void Let_go_beside_the_pressed_widget_is_no_click()
    {
        Put(Pad("pad", 0, new Ear()));
        Point(48, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Point(52, 0);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Assert.Equal(["press True", "press False"], told);
    }

    [Fact]
    public void A_dragged_object_stays_in_the_window()
    {
        var pad = Pad("pad", 0, new DragObject());
        Put(pad);
        Input.Feed.Point(Pixel(0, 0));
        Frame();
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Input.Feed.Point(Pixel(100, -30));
        Frame();
        Assert.Equal(new Vector3(100, -30, 0), pad.Transform.Position);
        Input.Feed.Point(Pixel(490, 30));
        Frame();
        Assert.Equal(new Vector3(450, 30, 0), pad.Transform.Position);
    }

    [Fact]
    public void The_button_of_a_copied_row_calls_the_copy_once()
    {
        var ear = new Ear { Name = "prototype" };
        var row = Pad("row", 0, ear, new Button { Clicked = { new Callback(ear, "Heard") } });
        var copy = new Template(row).Spawn();
        copy.Get<Ear>()!.Name = "copy";
        Frame();
        told.Clear();
        copy.Get<Button>()!.Click();
        Assert.Equal(["copy heard"], told);
    }

    [Fact]
    public void The_copy_of_a_lit_toggle_tells_that_it_is_on()
    {
        Ear ear = new() { Name = "copy" };
        var toggle = new Toggle { Value = true };
        toggle.Changed.Add(ear, "Heard");
        new Template(Pad("row", 0, ear, toggle)).Spawn();
        Frame(2);
        Assert.Equal("copy heard", Assert.Single(told, line => line.EndsWith("heard")));
    }

    [Fact]
    public void A_click_list_replaced_during_its_own_click_runs_to_its_end()
    {
        var button = new Button();
        Put(Pad("pad", 0, button));
        button.Clicked.Add(() => { told.Add("first"); button.Clicked.Replace(() => told.Add("new")); });
        button.Clicked.Add(() => told.Add("second"));
        button.Click();
        button.Click();
        Assert.Equal(["first", "second", "new"], told);
    }

    [Fact]
    public void The_outer_button_is_current_again_after_an_inner_one_even_if_that_throws()
    {
        Button outer = new(), inner = new();
        Put(Pad("outer", 0, outer), Pad("inner", 200, inner));
        inner.Clicked.Add(() => { told.Add("inner " + (Button.Current == inner)); throw new InvalidOperationException("a handler that fails"); });
        outer.Clicked.Add(() => { inner.Click(); told.Add("outer " + (Button.Current == outer)); });
        outer.Click();
        Assert.Equal(["inner True", "outer True"], told);
        Assert.Null(Button.Current);
    }

    [Fact]
    public void A_dialog_is_filled_before_it_is_first_opened()
    {
        var ear = new Ear();
        var dialog = new SceneObject("dialog") { ActiveSelf = false, Parts = { ear } };
        Put(dialog);
        ear.Name = "filled ";
        dialog.ActiveSelf = true;
        Assert.Equal(["filled create", "filled enable filled "], told);
        Frame();
        Assert.Equal("filled start", told[^1]);
    }

    [Fact]
    public void The_topmost_widget_is_hit_and_one_outside_its_clip_area_is_not()
    {
        var below = Pad("below");
        var above = Pad("above");
        above.Get<Sprite>()!.Depth = 5;
        var panel = new SceneObject("panel") { Parts = { new Panel { Depth = 3, Clips = true, Clip = new Rect(0, -50, 50, 100) }, Pad("clipped") } };
        Put(panel, above, below);
        SceneObject? At(float x)
        {
            Input.Feed.Point(Pixel(x, 0));
            Frame();
            return Touch.Under;
        }
        Assert.Equal("clipped", At(20)?.Name);
        Assert.Equal("above", At(-20)?.Name);
        Assert.Null(At(200));
        panel.Transform.Position = new Vector3(200, 0, 0);
        Assert.Equal("clipped", At(220)?.Name);
        panel.Get<Panel>()!.Alpha = 0;
        Assert.Null(At(220));
    }

    [Fact]
    public void Of_two_screens_the_later_one_stays_above_whatever_the_earlier_one_loses()
    {
        var lost = Pad("lost", -300);
        Put(lost, Pad("early"));
        Put(Pad("late"));
        lost.DestroyNow();
        Input.Feed.Point(Pixel(0, 0));
        Frame();
        Assert.Equal("late", Touch.Under?.Name);
    }

    sealed class Hint : Component
    {
        void OnTooltip(bool show)
        {
            if (show) Tooltip.Show("a hint");
            else Tooltip.Hide();
        }
    }

    [Theory]
    [InlineData("moves on")]
    [InlineData("clicks")]
    [InlineData("its object is hidden")]
    [InlineData("its object is destroyed")]
    public void A_tooltip_ends_when(string what)
    {
        var pad = Pad("pad", 0, new Hint());
        Put(pad);
        Input.Feed.Point(Pixel(0, 0));
        Frame(50);
        Assert.Equal("a hint", Tooltip.Text);
        switch (what)
        {
            case "moves on": Input.Feed.Point(Pixel(300, 0)); break;
            case "clicks": Input.Feed.Down(Key.Pointer0); break;
            case "its object is hidden": pad.ActiveSelf = false; break;
            default: pad.Destroy(); break;
        }
        Frame(3);
        Assert.Equal("", Tooltip.Text);
    }

    [Fact]
    public void Nothing_on_a_button_that_is_off_hears_a_click()
    {
        var toggle = new Toggle();
        var pad = Pad("pad", 0, new Button { IsEnabled = false }, toggle, new Ear(), new KeyNavigation());
        Listener.On(pad).Clicked += _ => told.Add("listener");
        Touch.AnyClick += hit => told.Add("any " + hit?.Name);
        Put(pad);
        Click(0, 0);
        Assert.Equal(["press True", "press False", "any pad"], told);
        Touch.Selected = pad;
        Input.Feed.Tap(Key.Return);
        Frame(2);
        Assert.Equal((3, false), (told.Count, toggle.Value));
    }

    [Fact]
    public void A_handler_may_destroy_its_own_button()
    {
        var button = new Button();
        var pad = Pad("pad", 0, button, new Ear());
        Put(Pad("other"), pad);
        button.Clicked.Add(pad.DestroyNow);
        Click(0, 0);
        Assert.False(pad.IsAlive);
        Frame();
        Assert.Equal("other", Touch.Under?.Name);
    }
}
