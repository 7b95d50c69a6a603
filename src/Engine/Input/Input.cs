using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>What the player does with keys and pointer, constant within a frame. A press shorter than a frame counts as one.</summary>
public static class Input
{
    const float AxisPerPixel = 0.1f;     // for each pixel that the pointer moves
    const float RepeatAfter = 0.4f, RepeatEvery = 0.04f;

    static readonly KeyState[] keys = new KeyState[Enum.GetValues<Key>().Length];
    static readonly Func<Key, bool, bool> change = Change;
    static string clipboard = "";

    struct KeyState
    {
        public bool Held;
        public bool Changed;             // in this frame
        public bool Repeats;
        public float RepeatsAt;
    }

    /// <summary>Where the window's events arrive; a test or a script writes here too.</summary>
    public static InputFeed Feed { get; private set; } = new();

    public static bool Held(Key key) => keys[(int)key].Held;
    public static bool Pressed(Key key) => keys[(int)key] is { Held: true, Changed: true };
    public static bool Released(Key key) => keys[(int)key] is { Held: false, Changed: true };

    /// <summary>Whoever acts on a press in the events of the screens can keep it from all others in this frame.</summary>
    public static void Use(Key key) => keys[(int)key].Changed = false;

    /// <summary>Pressed in this frame, or held so long that it repeats as in a line of text.</summary>
    public static bool Struck(Key key) => Pressed(key) || keys[(int)key].Repeats;

    /// <summary>"Horizontal", "Vertical", "Mouse X", "Mouse Y", "Mouse ScrollWheel", "Fire1" or "Jump"; 0 for an unknown name.</summary>
    public static float Axis(string name) => name switch
    {
        "Horizontal" => Between(Key.A, Key.D, Key.Left, Key.Right),
        "Vertical" => Between(Key.S, Key.W, Key.Down, Key.Up),
        "Mouse X" => PointerMoved.X * AxisPerPixel,
        "Mouse Y" => PointerMoved.Y * AxisPerPixel,
        "Mouse ScrollWheel" => Scrolled * AxisPerPixel,
        "Fire1" => Held(Key.Pointer0) ? 1 : 0,
        "Jump" => Held(Key.Space) ? 1 : 0,
        _ => 0,
    };

    static float Between(Key less, Key more, Key lessToo, Key moreToo) =>
        (Held(more) || Held(moreToo) ? 1 : 0) - (Held(less) || Held(lessToo) ? 1 : 0);

    /// <summary>Pixels from the lower left of the window.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>Pixels since the last frame.</summary>
    public static Vector2 PointerMoved { get; private set; }

    /// <summary>Notches of the wheel since the last frame, away from the player above 0.</summary>
    public static float Scrolled { get; private set; }

    /// <summary>The characters typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>
    /// A line of text has the focus, or had it when this frame began, so keys mean letters: the key that ends it is heard by nobody
    /// else.
    /// </summary>
    public static bool Typing => TypedInto || TextInput.Focused.IsAlive || Asked is { Open: true };

    /// <summary>Written by the widget toolkit at the beginning of a frame.</summary>
    internal static bool TypedInto { get; set; }

    public static string Clipboard
    {
        get => WindowInput.Ready ? WindowInput.Clipboard : clipboard;
        set
        {
            clipboard = value;
            if (WindowInput.Ready) WindowInput.Clipboard = value;
        }
    }

    /// <summary>The text that the player is being asked for, if any; the widget toolkit shows it.</summary>
    public static TextRequest? Asked { get; private set; }

    /// <summary>Opens a line for text in place of a phone's keyboard. An earlier one is cancelled.</summary>
    public static TextRequest AskText(string text)
    {
        Asked?.End(TextRequestState.Cancelled);
        return Asked = new TextRequest(text);
    }

    // ---- the frame's steps ----

    internal static void Read()
    {
        PointerMoved = Feed.Pointer - Pointer;
        Pointer = Feed.Pointer;
        Scrolled = Feed.Scrolled;
        foreach (ref var state in keys.AsSpan()) state.Changed = false;
        Typed = Feed.Take(change);
        Repeat();
        if (Asked is { Open: false }) Asked = null;
    }

    /// <summary>Called between the steps of a frame: what happens in a slow one is not missed, and counts in the next.</summary>
    internal static void Listen()
    {
        if (WindowInput.Ready) WindowInput.AskAgain(Feed);
    }

    /// <summary>Drawing a frame ends with a question for the window's events.</summary>
    internal static void Drawn()
    {
        if (WindowInput.Ready) WindowInput.Report(Feed);
    }

    /// <summary>Takes a key's change, unless the key has changed in this frame already.</summary>
    static bool Change(Key key, bool down)
    {
        ref var state = ref keys[(int)key];
        if (state.Changed) return false;
        if (state.Held == down) return true;
        state.Held = down;
        state.Changed = true;
        state.RepeatsAt = Time.Real + RepeatAfter;
        return true;
    }

    static void Repeat()
    {
        foreach (ref var state in keys.AsSpan())
        {
            state.Repeats = state.Held && Time.Real >= state.RepeatsAt;
            if (state.Repeats) state.RepeatsAt = Time.Real + RepeatEvery;
        }
    }

    internal static void Reset()
    {
        Array.Clear(keys);
        Feed = new InputFeed();
        Pointer = PointerMoved = default;
        Scrolled = 0;
        Typed = clipboard = "";
        Asked = null;
        TouchKeys.Reset();
    }
}
