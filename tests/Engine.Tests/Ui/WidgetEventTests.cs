using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Ear;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>What a player or the code does to a widget, and what is told in which order.</summary>
public class WidgetEventTests
{
    public WidgetEventTests() => SitDown();

    [Fact]
    public void A_slider_tells_each_new_value_once()
    {
        var slider = Kit.Slider("slider", 0, 0, 200).Get<Slider>()!;
        slider.Changed.Add(() => Told.Add($"{slider.Value:0.00} {ProgressBar.Current == slider}"));
        Put(slider.Object);
        slider.Value = 0.25f;
        slider.Value = 0.25f;
        Assert.Equal(["0.25 True"], Told);

        Told.Clear();
        Input.Feed.Point(Pixel(-50, 0));
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Assert.Empty(Told);
        foreach (var x in new[] { 0, 0, 50, 500 })
        {
            Input.Feed.Point(Pixel(x, 0));
            Frame();
        }
        Assert.Equal(["0.50 True", "0.75 True", "1.00 True"], Told);
    }

    /// <summary>A track of 200 units, and the pointer three quarters of the way along it, to the right or up.</summary>
    [Theory]
    [InlineData(FillDirection.LeftToRight, 0.75f, Key.Right)]
    [InlineData(FillDirection.RightToLeft, 0.25f, Key.Right)]
    [InlineData(FillDirection.BottomToTop, 0.75f, Key.Up)]
    [InlineData(FillDirection.TopToBottom, 0.25f, Key.Up)]
    public void A_slider_takes_the_value_at_the_pointer_and_shows_it_there(FillDirection direction, float value, Key more)
    {
        var isUpright = more == Key.Up;
        var track = Kit.Box("track", 0, 0, isUpright ? 8 : 200, isUpright ? 200 : 8);
        SceneObject thumb = new("thumb"), fill = Kit.Box("fill", 0, 0, 8, 8);
        track.Add(thumb);
        track.Add(fill);
        track.Add(new HitBox());
        var slider = track.Add(new Slider
        {
            Direction = direction, Background = track.Get<Sprite>(), Foreground = fill.Get<Sprite>(), Thumb = thumb,
        });
        Put(track);
        var place = isUpright ? new Vector3(0, 50, 0) : new Vector3(50, 0, 0);
        Click(place.X, place.Y);
        Assert.Equal(value, slider.Value, 0.01f);
        Laboratory.Near(place, thumb.Transform.LocalPosition, 1);
        Assert.Equal((slider.Value, direction), (fill.Get<Sprite>()!.Fill, fill.Get<Sprite>()!.FillDirection));
        Tap(more);
        Assert.Equal(value + 0.05f, slider.Value, 0.01f);
        Tap(isUpright ? Key.Down : Key.Left);
        Assert.Equal(value, slider.Value, 0.01f);
        slider.Value = float.NaN;
        Assert.Equal(0, slider.Value);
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
        Assert.Equal(["click"], Told);
        Assert.Equal((slider, 0.25f), (Touch.Selected, slider.Get<Slider>()!.Value));
    }

    [Fact]
    public void A_button_of_the_kit_does_what_it_was_made_for()
    {
        var ear = new Ear { Name = "ear" };
        Put(new SceneObject("ear") { Parts = { ear } }, Kit.Button("go", "Go", 0, 0, click: new Callback(ear, "Heard")));
        Click(0, 0);
        Assert.Equal(["ear heard"], Told);
    }

    [Fact]
    public void The_button_of_a_copied_row_calls_the_copy_once()
    {
        var ear = new Ear { Name = "prototype" };
        var row = Pad("row", 0, ear, new Button { Clicked = { new Callback(ear, "Heard") } });
        var copy = new Template(row).Spawn();
        copy.Get<Ear>()!.Name = "copy";
        Frame();
        Told.Clear();
        copy.Get<Button>()!.Click();
        Assert.Equal(["copy heard"], Told);
    }

    [Fact]
    public void A_click_list_replaced_during_its_own_click_runs_to_its_end()
    {
        var button = new Button();
        Put(Pad("pad", 0, button));
        button.Clicked.Add(() => { Told.Add("first"); button.Clicked.Replace(() => Told.Add("new")); });
        button.Clicked.Add(() => Told.Add("second"));
        button.Click();
        button.Click();
        Assert.Equal(["first", "second", "new"], Told);
    }

    [Fact]
    public void Who_was_taken_off_a_list_hears_nothing_more()
    {
        var ear = new Ear { Name = "ear" };
        Action first = () => Told.Add("first"), last = () => Told.Add("last");
        var heard = new Callback(ear, "Heard");
        var handlers = new Handlers { heard, heard };
        handlers.Add(first);
        handlers.Add(last);
        Put(new SceneObject("ear") { Parts = { ear } });
        handlers.Run();
        Assert.Equal((true, false, true), (handlers.Remove(first), handlers.Remove(first), handlers.Remove(heard)));
        handlers.Run();
        handlers.Clear();
        handlers.Run();
        Assert.Equal(["ear heard", "first", "last", "last"], Told);
    }

    [Fact]
    public void The_outer_button_is_current_again_after_an_inner_one_even_if_that_throws()
    {
        Button outer = new(), inner = new();
        Put(Pad("outer", 0, outer), Pad("inner", 200, inner));
        inner.Clicked.Add(() => { Told.Add("inner " + (Button.Current == inner)); throw new InvalidOperationException("a handler that fails"); });
        outer.Clicked.Add(() => { inner.Click(); Told.Add("outer " + (Button.Current == outer)); });
        outer.Click();
        Assert.Equal(["inner True", "outer True"], Told);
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
        Assert.Equal(["filled create", "filled enable filled "], Told);
        Frame();
        Assert.Equal("filled start", Told[^1]);
    }

    [Fact]
    public void Nothing_on_a_button_that_is_off_hears_a_click()
    {
        var toggle = new Toggle();
        var pad = Pad("pad", 0, new Button { IsEnabled = false }, toggle, new Ear(), new KeyNavigation());
        Listener.On(pad).Clicked += _ => Told.Add("listener");
        Touch.AnyClick += hit => Told.Add("any " + hit?.Name);
        Put(pad);
        Click(0, 0);
        Assert.Equal(["press True", "press False", "any pad"], Told);
        Touch.Selected = pad;
        Input.Feed.Tap(Key.Return);
        Frame(2);
        Assert.Equal((3, false), (Told.Count, toggle.Value));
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
