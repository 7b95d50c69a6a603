namespace Vantor.Engine;

/// <summary>
/// Methods called by name after a time, once or repeatedly; they live as long as their component, also while it is inactive.
/// </summary>
static class TimedCalls
{
    sealed class Entry(Component target, string method, float every)
    {
        public readonly Component Target = target;
        public readonly string Method = method;
        public readonly float Every = every;
        public float Due;
        public long Since;               // the frame in which the wait began
    }

    static readonly List<Entry> entries = [];    // the next one first

    public static void Add(Component target, string method, float after, float every)
    {
        if (!NamedCalls.Has(target, method))
        {
            Log.Error($"{target.GetType().Name} has no method \"{method}\" to call.");
            return;
        }
        if (target.destroyed) return;
        target.hasCalls = true;
        Insert(new Entry(target, method, every), Time.Now + after);
    }

    static void Insert(Entry entry, float due)
    {
        (entry.Due, entry.Since) = (due, Time.Frame);
        var at = entries.Count;
        while (at > 0 && entries[at - 1].Due > due) at--;
        entries.Insert(at, entry);
    }

    public static void Cancel(Component target, string? method)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
            if (entries[i].Target == target && (method is null || entries[i].Method == method)) entries.RemoveAt(i);
    }

    public static void Run()
    {
        for (var i = 0; i < entries.Count && entries[i].Due <= Time.Now;)
        {
            var entry = entries[i];
            if (entry.Since == Time.Frame)
            {
                i++;
                continue;
            }
            entries.RemoveAt(i);
            if (entry.Every > 0) Insert(entry, Math.Max(entry.Due + entry.Every, Time.Now));
            NamedCalls.Call(entry.Target, entry.Method, null);
            i = 0;                       // the call may have added and cancelled others
        }
    }

    public static void Reset() => entries.Clear();
}
