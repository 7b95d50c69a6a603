/*
 * Tests controls that are drawn and answered within OnGui, and the text line that Input.AskText
 * opens. Console draws its controls anew on each call and keeps their results in its fields, which
 * the first test reads after its clicks. Input goes through Input.Feed and takes effect in the
 * frames run afterwards, so frames have to pass before anything is compared.
 */
using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

public class GuiTests
{
    public GuiTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(800, 600);
    }

    sealed class Console : Component
    {
        public int Clicks;
        public bool Collapse;
        /// <summary>
        /// Starts far beyond the end; BeginScroll has to bring it back to 350 - 50 = 300.
        /// </summary>
        public Vector2 Scrolled = new(0, float.MaxValue);

        protected override void OnGui()
        {
            // Two pixels make one GUI unit: the first button's 10 to 90 by 10 to 30 covers pixels
            // 20 to 180 by 20 to 60, where the click at (100, 40) lands.
            Gui.Scale = 2;
            Gui.Box(new Rect(0, 0, 200, 200));
            if (Gui.Button(new Rect(10, 10, 80, 20), "go")) Clicks++;
            Collapse = Gui.Toggle(new Rect(10, 40, 80, 20), Collapse, "collapse");
            Scrolled = Gui.BeginScroll(new Rect(0, 100, 200, 50), Scrolled, new Rect(0, 0, 180, 350));
            if (Gui.Button(new Rect(0, 320, 80, 20), "last row")) Clicks += 10;
            Gui.EndScroll();
        }
    }

    /// <summary>Pixels from the top left, as the GUI counts them.</summary>
    static void Click(float x, float y)
    {
        // Input.Feed counts y from the bottom, so it is turned over here.
        Input.Feed.Click(new Vector2(x, Screen.Height - y));
        Frame(3);
    }

    [Fact]
    public void Controls_hear_clicks_and_widgets_below_them_do_not()
    {
        var console = new Console();
        var button = Kit.Button("below", "below", 0, 0, 1000, 600);
        var clicked = 0;
        button.Get<Button>()!.Clicked.Add(() => clicked++);
        Scenes.Add(button);
        Scenes.Add(new SceneObject("console") { Parts = { console } });
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);

        Click(100, 40);
        Click(100, 100);
        Assert.Equal((1, true, 0), (console.Clicks, console.Collapse, clicked));
        Assert.Equal(300, console.Scrolled.Y);
        Click(40, 260);                                      // scrolled to the end: the last row stands 20 below the top of the view
        Assert.Equal(11, console.Clicks);
        // Outside the console's 400 by 400 pixels, so the button below gets this one.
        Click(700, 500);
        Assert.Equal((11, 1), (console.Clicks, clicked));
    }

    [Theory]
    [InlineData(Key.Return, TextRequestState.Done)]
    [InlineData(Key.Escape, TextRequestState.Cancelled)]
    [InlineData(Key.None, TextRequestState.LostFocus)]
    public void A_text_is_asked_for_in_a_line_above_everything(Key end, TextRequestState state)
    {
        var asked = Input.AskText("Ot");
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Assert.True(Input.Typing);
        Input.Feed.Type("to");
        Runtime.Frame(0.02f);
        Assert.Equal(("Otto", TextRequestState.Open), (asked.Text, asked.State));
        // Key.None stands for no key at all: a click elsewhere takes the focus away.
        if (end == Key.None) Input.Feed.Click(new Vector2(10, 10));
        else Input.Feed.Tap(end);
        Frame(4);
        Assert.Equal(("Otto", state), (asked.Text, asked.State));
        Assert.Empty(Scenes.Roots);
        Assert.False(Input.Typing);
    }
}
