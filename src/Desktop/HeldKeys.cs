using System.Numerics;
using Vantor.Engine;

namespace Vantor.Desktop;

/// <summary>The keys that somebody holds who plays for a script.</summary>
sealed class HeldKeys
{
    static readonly (Key Key, Vector2 Way)[] walking = [(Key.W, new(0, 1)), (Key.S, new(0, -1)), (Key.A, new(-1, 0)), (Key.D, new(1, 0))];

    readonly HashSet<Key> held = [];

    public bool Any => held.Count > 0;

    public void Hold(Key key, bool down)
    {
        if (!(down ? held.Add(key) : held.Remove(key))) return;
        if (down) Input.Feed.Down(key);
        else Input.Feed.Up(key);
    }

    /// <param name="angle">Where on the screen he wants to go, in degrees from the right.</param>
    public void Walk(float angle)
    {
        var (up, right) = MathF.SinCos(angle * Angles.ToRadians);
        foreach (var (key, side) in walking) Hold(key, Vector2.Dot(new(right, up), side) > 0.4f);
    }

    public void Stand()
    {
        foreach (var (key, _) in walking) Hold(key, false);
    }

    public void LetGo()
    {
        foreach (var key in held) Input.Feed.Up(key);
        held.Clear();
    }
}
