/*
 * Feeds raw keyboard, pointer and text events into Input and checks what a frame makes of them.
 * Input.Feed queues events between frames, and Runtime.Frame turns them into the state that
 * Pressed, Held, Released and the axes report until the next frame. Frame wraps one such step and
 * puts a key's state into words, so a test can compare whole sequences.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public class InputTests
{
    public InputTests() => Runtime.Start(headless: true);

    static string Frame(Key key)
    {
        Runtime.Frame(0.02f);
        return (Input.Pressed(key) ? "pressed " : "") + (Input.Held(key) ? "held" : "") + (Input.Released(key) ? "released" : "");
    }

    [Fact]
    public void A_press_shorter_than_a_frame_counts()
    {
        Assert.Equal("", Frame(Key.Space));
        // Two taps are four events. A key changes at most once a frame, so they are spread over
        // four frames and none is lost.
        Input.Feed.Tap(Key.Space);
        Input.Feed.Tap(Key.Space);
        Assert.Equal(["pressed held", "released", "pressed held", "released", ""],
            Enumerable.Range(0, 5).Select(_ => Frame(Key.Space)));
    }

    [Fact]
    public void A_key_pressed_again_in_the_frame_of_its_release_stays_down()
    {
        Input.Feed.Down(Key.W);
        Frame(Key.W);
        Input.Feed.Up(Key.W);
        Input.Feed.Down(Key.W);
        // The release takes the first frame and the new press waits for the second, so both are
        // seen by whoever asks once a frame.
        Assert.Equal(["released", "pressed held", "held"], Enumerable.Range(0, 3).Select(_ => Frame(Key.W)));
        Input.Feed.Down(Key.W);                  // said twice, pressed once
        Assert.Equal("held", Frame(Key.W));
    }

    [Fact]
    public void Who_acts_on_a_press_can_keep_it_from_all_others()
    {
        Input.Feed.Down(Key.Escape);
        Assert.Equal("pressed held", Frame(Key.Escape));
        // Takes away the press but not the holding, so the key still counts as down.
        Input.Use(Key.Escape);
        Assert.Equal((false, true), (Input.Pressed(Key.Escape), Input.Held(Key.Escape)));
    }

    [Fact]
    public void A_held_key_strikes_again_and_again_in_a_line_of_text()
    {
        Input.Feed.Down(Key.Backspace);
        var strikes = 0;
        // 50 frames of 0.02 s hold the key for one second. The range leaves room for the first
        // delay and the rate of repetition.
        for (var i = 0; i < 50; i++)
        {
            Frame(Key.Backspace);
            if (Input.Struck(Key.Backspace)) strikes++;
        }
        Assert.InRange(strikes, 10, 16);
    }

    [Fact]
    public void Axes_pointer_wheel_and_letters_are_those_of_one_frame()
    {
        // This frame sets the starting point, without which the movement below could not be
        // measured.
        Input.Feed.Point(new Vector2(30, 40));
        Runtime.Frame(0.02f);
        Input.Feed.Down(Key.A);
        Input.Feed.Down(Key.Up);
        Input.Feed.Click(new Vector2(50, 30));
        Input.Feed.Scroll(-2);
        Input.Feed.Type("жa");
        Runtime.Frame(0.02f);
        Assert.Equal((-1f, 1f, 1f), (Input.Axis("Horizontal"), Input.Axis("Vertical"), Input.Axis("Fire1")));
        // The pointer moves by (20, -10) and the wheel by -2, and the axes give a tenth of that.
        Assert.Equal((2f, -1f, -0.2f), (Input.Axis("Mouse X"), Input.Axis("Mouse Y"), Input.Axis("Mouse ScrollWheel")));
        Assert.Equal("жa", Input.Typed);
        Runtime.Frame(0.02f);
        // Movement, wheel and letters last for one frame and are gone without new events.
        Assert.Equal((0f, 0f, ""), (Input.Axis("Mouse X"), Input.Axis("Mouse ScrollWheel"), Input.Typed));
    }

    [Fact]
    public void Only_one_text_is_asked_for_at_a_time()
    {
        var first = Input.AskText("");
        var second = Input.AskText("hello");
        Assert.Equal(TextRequestState.Cancelled, first.State);
        Assert.Same(second, Input.Asked);
        second.Text = "hello!";
        second.End(TextRequestState.Done);
        // A request ends once: the later LostFocus must not replace Done.
        second.End(TextRequestState.LostFocus);
        Runtime.Frame(0.02f);
        Assert.Null(Input.Asked);
        Assert.Equal((TextRequestState.Done, "hello!"), (second.State, second.Text));
    }
}
