using System.Collections;

namespace Vantor.Engine.Ui;

/// <summary>
/// What a widget runs when something happens to it: <see cref="Callback"/>s, which follow a copy, and actions, which do not.
/// A list changed while it runs is finished as it was; the change counts from the next time.
/// </summary>
public sealed class Handlers : IEnumerable<Callback>
{
    readonly record struct Entry(Callback? Callback, Action? Action);

    Entry[]? entries;
    int nested;

    /// <summary>
    /// The same one counts once: a component that listens in its creating hook is heard again when its object is used again.
    /// </summary>
    public void Add(Callback callback)
    {
        if (!Array.Exists(entries ?? [], entry => entry.Callback == callback)) entries = [.. entries ?? [], new Entry(callback, null)];
    }

    public void Add(Action action) => entries = [.. entries ?? [], new Entry(null, action)];

    /// <summary>Adds a method of a component by name.</summary>
    public void Add(Component target, string method, object? argument = null) => Add(new Callback(target, method, argument));

    public bool Remove(Callback callback) => Remove(entry => entry.Callback == callback);
    public bool Remove(Action action) => Remove(entry => entry.Action == action);
    public void Clear() => entries = null;

    public void Replace(Callback callback) => entries = [new Entry(callback, null)];
    public void Replace(Action action) => entries = [new Entry(null, action)];

    /// <summary>Runs all handlers. One that throws is logged, and the others run all the same.</summary>
    public void Run()
    {
        foreach (var entry in entries ?? [])
        {
            if (entry.Action is { } action) Guard.Run(action);
            entry.Callback?.Invoke();
        }
    }

    /// <summary>
    /// Runs while a widget is the current one of its kind; what was current before is so again afterwards. A handler may change its
    /// own widget again, but one that never agrees with itself comes to an end.
    /// </summary>
    internal void Run<T>(ref T? current, T widget) where T : class
    {
        const int mostNested = 10;
        if (nested == mostNested) return;
        var outer = current;
        current = widget;
        nested++;
        try { Run(); }
        finally
        {
            nested--;
            current = outer;
        }
    }

    bool Remove(Func<Entry, bool> match)
    {
        if (entries is null) return false;
        var at = Array.FindIndex(entries, entry => match(entry));
        if (at < 0) return false;
        entries = [.. entries[..at], .. entries[(at + 1)..]];
        return true;
    }

    public IEnumerator<Callback> GetEnumerator()
    {
        foreach (var entry in entries ?? [])
            if (entry.Callback is { } callback) yield return callback;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
