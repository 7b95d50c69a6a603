using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Takes what keys and pointer do, from the window or from a script, until the next frame reads it. A key changes at most
/// once a frame: down and up within one frame are seen in two, so that a short press counts. Letters and the keys that edit a text keep
/// their order.
/// </summary>
public sealed class InputFeed
{
    readonly List<(Key Key, bool Down, string? Text)> changes = [];
    internal Vector2 Pointer { get; private set; }
    internal float Scrolled { get; private set; }

    public void Down(Key key) => changes.Add((key, true, null));
    public void Up(Key key) => changes.Add((key, false, null));

    /// <summary>A short press.</summary>
    public void Tap(Key key)
    {
        Down(key);
        Up(key);
    }

    /// <summary>Moves the pointer: pixels from the lower left.</summary>
    public void Point(Vector2 at) => Pointer = at;

    public void Click(Vector2 at, Key button = Key.Pointer0)
    {
        Point(at);
        Tap(button);
    }

    /// <summary>Turns the wheel by so many notches, away from the player above 0.</summary>
    public void Scroll(float notches) => Scrolled += notches;

    public void Type(string text) => changes.Add((Key.None, true, text));

    /// <summary>
    /// Hands over the changes of this frame and gives its letters; later changes of the same key stay for the next. So does all writing
    /// behind a key that edits, since a line of text takes the letters of a frame before its keys.
    /// </summary>
    internal string Take(Func<Key, bool, bool> change)
    {
        var (typed, isEdited, kept) = ("", false, 0);
        for (var i = 0; i < changes.Count; i++)
        {
            var (key, down, text) = changes[i];
            var writes = text is not null || Edits(key);
            var isTaken = !(writes && isEdited) && (text is not null || change(key, down));
            if (isTaken) typed += text;
            else changes[kept++] = changes[i];
            isEdited |= down && Edits(key);
        }
        changes.RemoveRange(kept, changes.Count - kept);
        Scrolled = 0;
        return typed;
    }

    static bool Edits(Key key) =>
        key is Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Home or Key.End or Key.Return or Key.Escape or Key.Tab;
}
