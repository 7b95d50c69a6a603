namespace Vantor.Game;

/// <summary>
/// Who still lives, and when the others fell or left by the room's clock. From it all clients work out the same places: whoever went last is
/// right behind those who live.
/// </summary>
sealed class Survivors
{
    readonly HashSet<int> living = [], missed = [];
    readonly Dictionary<int, double> gone = [];

    public int Living => living.Count;
    public bool HasLosses => gone.Count > 0;

    /// <summary>Notes when somebody fell; a second word on him changes nothing.</summary>
    public void Fall(int who, double seconds)
    {
        living.Remove(who);
        gone.TryAdd(who, seconds);
    }

    /// <summary>Counts somebody among the living again who was wrongly thought to have gone.</summary>
    public void Return(int who)
    {
        if (gone.Remove(who)) living.Add(who);
    }

    /// <summary>Called now and then: whoever is missing twice has left.</summary>
    /// <param name="here">The online ids of all who live.</param>
    public void Call(IReadOnlyCollection<int> here, double seconds)
    {
        living.UnionWith(here.Where(who => !gone.ContainsKey(who)));
        var missing = living.Except(here).ToArray();
        foreach (var who in missing.Where(missed.Contains)) Fall(who, seconds);
        missed.Clear();
        missed.UnionWith(missing);
    }

    /// <summary>Counts those who are here anew, as long as everybody may still change his mind.</summary>
    public void Begin(IEnumerable<int> here)
    {
        living.Clear();
        living.UnionWith(here);
    }

    /// <summary>1 for everybody who lives.</summary>
    public int PlaceOf(int who)
    {
        if (!gone.TryGetValue(who, out var seconds)) return 1;
        return 1 + living.Count + gone.Count(other => other.Value > seconds || other.Value == seconds && other.Key > who);
    }
}
