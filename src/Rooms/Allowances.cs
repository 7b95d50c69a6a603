namespace Vantor.Rooms;

/// <summary>An allowance for each of several players, or whatever else they are told apart by.</summary>
public sealed class Allowances<T> where T : notnull
{
    readonly Dictionary<T, Allowance> known = [];

    /// <inheritdoc cref="Allowance.Allows"/>
    public bool Allows(T who, double now, double every, double early = 0)
    {
        foreach (var (other, old) in known)
            if (old.IsForgotten(now)) known.Remove(other);
        if (!known.TryGetValue(who, out var own)) known[who] = own = new();
        return own.Allows(now, every, early);
    }
}
