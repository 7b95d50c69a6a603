namespace Vantor.Engine;

/// <summary>Methods called by name after a time, once or repeatedly; they live as long as their component, also while it is inactive.</summary>
static class TimedCalls
{
    sealed class Entry(Component target, string method, float due, float every)
    {
        public readonly Component Target = target;
        public readonly string Method = method;
        public readonly float Every = every;
        public readonly long Since = Time.Frame;
        public float Due = due;
        public bool Cancelled;
    }

    static readonly List<Entry> entries = [];

    public static void Add(Component target, string method, float after, float every)
    {
        if (!Messages.Has(target, method)) Log.Error($"{target.GetType().Name} has no method \"{method}\" to call.");
        else entries.Add(new Entry(target, method, Time.Now + after, every));
    }

    public static void Cancel(Component target, string? method)
    {
        foreach (var entry in entries)
            if (entry.Target == target && (method is null || entry.Method == method)) entry.Cancelled = true;
    }

    public static bool Pending(Component target, string method) =>
        entries.Exists(entry => entry.Target == target && entry.Method == method && !entry.Cancelled);

    public static void Run()
    {
        var count = entries.Count;
        for (var i = 0; i < count; i++)
        {
            var entry = entries[i];
            if (entry.Cancelled || entry.Due > Time.Now || entry.Since == Time.Frame) continue;
            if (entry.Every > 0) entry.Due = Math.Max(entry.Due + entry.Every, Time.Now);
            else entry.Cancelled = true;
            Messages.Call(entry.Target, entry.Method, null);
        }
        entries.RemoveAll(static entry => entry.Cancelled);
    }

    public static void Reset() => entries.Clear();
}
