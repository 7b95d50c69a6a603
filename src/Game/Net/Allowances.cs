namespace Vantor.Game;

/// <summary>An allowance for each of several players, or whatever else they are told apart by.</summary>
sealed class Allowances<T> where T : notnull
{
    readonly Dictionary<T, Allowance> known = [];

    /// <inheritdoc cref="Allowance.Allows"/>
    public bool Allows(T who, float every, float early = 0)
    {
        if (!known.TryGetValue(who, out var own)) known[who] = own = new();
        return own.Allows(every, early);
    }
}
