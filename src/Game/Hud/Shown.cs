namespace Vantor.Game;

/// <summary>Remembers a value that the screen shows, so that its text is made only when the value has changed.</summary>
public struct Shown<T> where T : IEquatable<T>
{
    bool any;
    T last;

    /// <summary>True if this value is not yet on the screen.</summary>
    public bool Changes(T value)
    {
        if (any && last.Equals(value)) return false;
        (any, last) = (true, value);
        return true;
    }
}
