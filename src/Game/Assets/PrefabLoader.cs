using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Assets by number, each looked up when it is first needed. What has not arrived yet is asked for again.</summary>
public sealed class PrefabLoader<T>(Func<int, T?> getter) where T : class
{
    /// <summary>The bound of the numbers that callers go through.</summary>
    public int Length => 300;

    readonly Dictionary<int, T> hash = [];

    public T? this[int number]
    {
        get
        {
            if (hash.TryGetValue(number, out var known)) return known;
            if (getter(number) is not { } found) return null;
            return hash[number] = found;
        }
    }

    public void Precache(int number)
    {
        if (this[number] is null) Log.Error($"Cant Precache: {number}");
    }
}
