using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Reports what the player does in the native window.</summary>
static class WindowInput
{
    static readonly (Key Key, KeyboardKey Native)[] keyboard = [.. Keyboard()];
    static readonly (Key Key, MouseButton Native)[] buttons =
        [(Key.Pointer0, MouseButton.Left), (Key.Pointer1, MouseButton.Right), (Key.Pointer2, MouseButton.Middle)];

    static readonly HashSet<Key> held = [], marked = [];
    static Vector2 pointer;

    public static bool Ready => !Runtime.Headless && Raylib.IsWindowReady();

    public static string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>
    /// Passes on what the library saw when it last asked the window for its events; drawing a frame asks at its end. Call it
    /// once after each such question: the wheel, the typed letters and the wish to close are forgotten by the next one.
    /// </summary>
    public static void Report(InputFeed feed)
    {
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            if (pressed < (int)KeyboardKey.Escape && !held.Contains(Key.LeftControl) && !held.Contains(Key.RightControl)) PassLetter(feed);
            var native = pressed == (int)KeyboardKey.KpEnter ? KeyboardKey.Enter : (KeyboardKey)pressed;
            var key = Array.Find(keyboard, pair => pair.Native == native).Key;
            if (key == Key.None) continue;
            if (!held.Add(key)) feed.Up(key);
            feed.Down(key);
        }
        foreach (var (key, native) in keyboard) Follow(feed, key, IsDown(native));
        foreach (var (key, native) in buttons) FollowButton(feed, key, native);
        while (PassLetter(feed)) { }
        feed.Scroll(Raylib.GetMouseWheelMove());
        FollowPointer(feed);
        if (Raylib.WindowShouldClose()) Runtime.Quit = true;
    }

    /// <summary>The library keeps letters apart from keys: each is passed on with the key that wrote it, as far as one can tell.</summary>
    static bool PassLetter(InputFeed feed)
    {
        var letter = Raylib.GetCharPressed();
        if (Rune.IsValid(letter) && letter != 0) feed.Type(new Rune(letter).ToString());
        return letter != 0;
    }

    /// <summary>Asks the window in the middle of a frame, or in place of drawing one: of two clicks at once only one would count.</summary>
    public static void AskAgain(InputFeed feed)
    {
        Raylib.PollInputEvents();
        Report(feed);
    }

    static bool IsDown(KeyboardKey native) =>
        Raylib.IsKeyDown(native) || native == KeyboardKey.Enter && Raylib.IsKeyDown(KeyboardKey.KpEnter);

    static void Follow(InputFeed feed, Key key, bool down)
    {
        if (down && held.Add(key)) feed.Down(key);
        else if (!down && held.Remove(key)) feed.Up(key);
    }

    /// <summary>
    /// The library has no queue for buttons, but keeps each one's state twice, as a mouse's and as a finger's, and an event
    /// writes both. So the mouse's is set to the opposite after each question: where both agree again, the button has moved,
    /// even if it is back where it was.
    /// </summary>
    static void FollowButton(InputFeed feed, Key key, MouseButton native)
    {
        var down = Raylib.IsMouseButtonDown(native);
        var moved = !(down && Raylib.IsMouseButtonUp(native));
        if (moved && marked.Contains(key))
        {
            if (held.Contains(key) == down) Follow(feed, key, !down);
            Follow(feed, key, down);
        }
        marked.Add(key);
        Mark(native, !held.Contains(key));
    }

    static unsafe void Mark(MouseButton native, bool down)
    {
        const uint ButtonUp = 5, ButtonDown = 6;
        var mark = new AutomationEvent { Type = down ? ButtonDown : ButtonUp };
        mark.Params[0] = (int)native;
        Raylib.PlayAutomationEvent(mark);
    }

    /// <summary>Only its movements count: a script may have put the pointer elsewhere.</summary>
    static void FollowPointer(InputFeed feed)
    {
        var now = Raylib.GetMousePosition();
        if (now == pointer) return;
        pointer = now;
        feed.Point(new Vector2(now.X, Screen.Height - now.Y));
    }

    static IEnumerable<(Key, KeyboardKey)> Keyboard()
    {
        for (var i = 0; i < 26; i++) yield return (Key.A + i, KeyboardKey.A + i);
        for (var i = 0; i < 10; i++) yield return (Key.D0 + i, KeyboardKey.Zero + i);
        for (var i = 0; i < 12; i++) yield return (Key.F1 + i, KeyboardKey.F1 + i);
        yield return (Key.Space, KeyboardKey.Space);
        yield return (Key.Return, KeyboardKey.Enter);
        yield return (Key.Escape, KeyboardKey.Escape);
        yield return (Key.Tab, KeyboardKey.Tab);
        yield return (Key.Backspace, KeyboardKey.Backspace);
        yield return (Key.Delete, KeyboardKey.Delete);
        yield return (Key.Insert, KeyboardKey.Insert);
        yield return (Key.Home, KeyboardKey.Home);
        yield return (Key.End, KeyboardKey.End);
        yield return (Key.PageUp, KeyboardKey.PageUp);
        yield return (Key.PageDown, KeyboardKey.PageDown);
        yield return (Key.Left, KeyboardKey.Left);
        yield return (Key.Right, KeyboardKey.Right);
        yield return (Key.Up, KeyboardKey.Up);
        yield return (Key.Down, KeyboardKey.Down);
        yield return (Key.LeftShift, KeyboardKey.LeftShift);
        yield return (Key.RightShift, KeyboardKey.RightShift);
        yield return (Key.LeftControl, KeyboardKey.LeftControl);
        yield return (Key.RightControl, KeyboardKey.RightControl);
        yield return (Key.LeftAlt, KeyboardKey.LeftAlt);
        yield return (Key.RightAlt, KeyboardKey.RightAlt);
        yield return (Key.BackQuote, KeyboardKey.Grave);
        yield return (Key.Minus, KeyboardKey.Minus);
        yield return (Key.Equals, KeyboardKey.Equal);
        yield return (Key.Comma, KeyboardKey.Comma);
        yield return (Key.Period, KeyboardKey.Period);
        yield return (Key.Slash, KeyboardKey.Slash);
        yield return (Key.Semicolon, KeyboardKey.Semicolon);
        yield return (Key.Quote, KeyboardKey.Apostrophe);
        yield return (Key.LeftBracket, KeyboardKey.LeftBracket);
        yield return (Key.RightBracket, KeyboardKey.RightBracket);
        yield return (Key.Backslash, KeyboardKey.Backslash);
    }
}
