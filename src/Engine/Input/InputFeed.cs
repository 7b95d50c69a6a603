using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Takes what keys and pointer do, from the window or from a script, until the next frame reads it. A key changes at most
/// once a frame: down and up within one frame are seen in two, so that a short press counts.
/// </summary>
public sealed class InputFeed
{
    readonly List<(Key Key, bool Down)> changes = [];
    internal Vector2 Pointer { get; private set; }
    internal float Scrolled { get; private set; }
    internal string Typed { get; private set; } = "";

    public void Down(Key key) => changes.Add((key, true));
    public void Up(Key key) => changes.Add((key, false));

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

    public void Type(string text) => Typed += text;

    /// <summary>Hands over the changes of this frame; later ones of the same key stay for the next.</summary>
    internal void Take(Func<Key, bool, bool> change)
    {
        var kept = 0;
        for (var i = 0; i < changes.Count; i++)
        {
            var (key, down) = changes[i];
            if (!change(key, down)) changes[kept++] = changes[i];
        }
        changes.RemoveRange(kept, changes.Count - kept);
        Scrolled = 0;
        Typed = "";
    }
}
