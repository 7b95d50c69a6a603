/*
 * Checks which object the pointer hits and what that object is told while it is pressed, dragged,
 * hidden or left. The tests build pads with Ear.Pad, show them with Put, feed input through
 * Input.Feed or Player, and compare Ear.Told, Touch or the objects themselves. Input is taken up
 * in a frame, so a frame between two moves makes them two events, and leaving one out changes the
 * list. A pad is 100 wide, so one at 0 reaches from -50 to 50.
 */
using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Ear;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>Which widget the pointer is at, and what it does with it.</summary>
public class PointerTests
{
    public PointerTests() => SitDown();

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
        // The deltas add up to the whole way, 20 + 280 = 300: the move that starts the drag is not
        // lost. The drag ends before the release is told, and no click follows.
        Assert.Equal(["press True", "drag start", "drag 20", "drag 280", "drag end", "press False"], Told);

        Told.Clear();
        Click(0, 0);
        // Two clicks within a few frames and 3 units of each other count as double; the second
        // still tells its own click first.
        Click(3, 0);
        Assert.Equal(["press True", "press False", "click", "press True", "press False", "click", "double click"], Told);
    }

    [Fact]
    public void The_other_buttons_click_nothing_but_are_noticed()
    {
        Put(Pad("pad", 0, new Ear()));
        Touch.AnyPress += (at, down) => Told.Add($"button {Touch.Button} at {at?.Name} {down}");
        Point(0, 0);
        Input.Feed.Tap(Key.Pointer1);
        Frame(3);
        // The pad's Ear writes into the same list, so two entries show that it was told nothing.
        Assert.Equal(["button 1 at pad True", "button 1 at pad False"], Told);
    }

    [Fact]
    public void Let_go_beside_the_pressed_widget_is_no_click()
    {
        Put(Pad("pad", 0, new Ear()));
        // 48 lies within the pad and 52 beyond its edge at 50; the 4 units between are too few to
        // start a drag.
        Point(48, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Point(52, 0);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Assert.Equal(["press True", "press False"], Told);
    }

    /// <summary>Escape closes the dialog while its slider is held.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_hidden_while_it_is_pressed_is_let_go(bool dragged)
    {
        var slider = Kit.Slider("slider", 0, 0, 200);
        slider.Add(new Ear());
        Put(slider);
        Touch.AnyClick += _ => Told.Add("any click");
        Point(0, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        if (dragged) Point(50, 0);
        // Taken before the slider is hidden. The move to -80, once it is shown again, still lies
        // on its 200 units, so a slider that went on with the old press would change its value.
        var value = slider.Get<Slider>()!.Value;
        slider.ActiveSelf = false;
        Point(-50, 0);
        slider.ActiveSelf = true;
        Point(-80, 0);
        Assert.Equal(value, slider.Get<Slider>()!.Value);
        Input.Feed.Up(Key.Pointer0);
        Frame();
        string[] drag = dragged ? ["drag start", "drag 50", "drag end"] : [];
        // Showing the slider again tells the Ear that it is enabled, which is left out of the
        // comparison.
        Assert.Equal(["press True", .. drag, "press False"], Told.Where(told => !told.Contains("enable")));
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
        // The pointer is at 490, but half the pad's width must stay inside: 500 - 50 = 450.
        Assert.Equal(new Vector3(450, 30, 0), pad.Transform.Position);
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
        // The panel's depth of 3 wins over the sprite's depth of 5, as panels are compared first.
        // At -20 the clip area, which starts at 0, cuts the clipped pad off.
        Assert.Equal("clipped", At(20)?.Name);
        Assert.Equal("above", At(-20)?.Name);
        Assert.Null(At(200));
        panel.Transform.Position = new Vector3(200, 0, 0);
        Assert.Equal("clipped", At(220)?.Name);
        panel.Get<Panel>()!.Alpha = 0;
        // With Alpha at 0 what the panel holds is no longer hit.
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

    [Fact]
    public void A_listener_hears_who_comes_and_goes()
    {
        var pad = Pad("pad");
        Listener.On(pad).Hovered += (who, over) => Told.Add($"{who.Name} hovered {over}");
        Listener.On(pad).Pressed += (who, down) => Told.Add($"{who.Name} pressed {down}");
        Listener.On(pad).Selected += (who, selected) => Told.Add($"{who.Name} selected {selected}");
        Put(pad);
        Point(0, 0);
        Input.Feed.Down(Key.Pointer0);
        Frame();
        Input.Feed.Up(Key.Pointer0);
        Frame();
        Point(300, 0);
        // No frame follows, so the loss of the selection has to be told within the assignment.
        Touch.Selected = null;
        string[] expected = ["hovered True", "pressed True", "pressed False", "selected True", "hovered False", "selected False"];
        Assert.Equal(expected.Select(what => $"pad {what}"), Told);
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
        // The pointer rests for a second, 50 frames of 0.02, which is long enough for the tooltip
        // to come up.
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
}
