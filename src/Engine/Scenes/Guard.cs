namespace Vantor.Engine;

/// <summary>Runs what others wrote: a throw is logged and disturbs nobody else.</summary>
static class Guard
{
    public static void Run(Action action)
    {
        try { action(); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Tells every listener of an event, also those behind one that throws.</summary>
    public static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Run(listener);
    }

    public static void Tell<T>(Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(argument); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
