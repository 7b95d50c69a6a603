using System.Collections;

namespace Vantor.Engine;

/// <summary>Runs the routines of all components.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Attached || owner.destroyed || !owner.Object.Live)
        {
            Log.Warning($"{owner.GetType().Name} runs no routine: its object is not active.");
            routine.Done = true;
            return routine;
        }
        owner.hasRoutines = true;
        running.Add(routine);
        Step(routine);
        return routine;
    }

    /// <summary>Goes on with every routine whose wait has ended; those born in this pass wait for the next.</summary>
    public static void Resume(bool endOfFrame)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (!running[i].Done && !Waits(running[i], endOfFrame)) Step(running[i]);
        running.RemoveAll(static routine => routine.Done);
    }

    static bool Waits(Routine routine, bool endOfFrame)
    {
        if (endOfFrame != routine.wait is WaitEndOfFrame) return true;
        if (endOfFrame) return false;
        if (routine.waitsSince == Time.Frame) return true;
        return routine.wait switch
        {
            WaitSeconds => Time.Now < routine.due,
            Routine other => !other.Done,
            IWait wait => Ask(wait),
            _ => false,
        };
    }

    static bool Ask(IWait wait)
    {
        try { return wait.KeepWaiting; }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    static void Step(Routine routine)
    {
        var more = false;
        routine.wait = null;
        routine.stepping = true;
        try { more = routine.steps.MoveNext(); }
        catch (Exception e) { Log.Exception(e); }
        routine.stepping = false;
        if (routine.Done || !more)
        {
            Finish(routine);
            return;
        }
        var wait = routine.steps.Current;
        if (wait is IEnumerator inner and not IWait) wait = Start(routine.owner, inner);
        if (routine.Done) return;        // what it started has stopped it
        routine.wait = wait;
        routine.waitsSince = Time.Frame;
        if (wait is WaitSeconds seconds) routine.due = Time.Now + seconds.Seconds;
        if (wait is Routine { Done: false } other) other.waiter = routine;
    }

    /// <summary>Ends a routine that has come to its end: whoever waits for it goes on at once.</summary>
    static void Finish(Routine routine)
    {
        End(routine);
        if (routine.waiter is { Done: false } waiter && waiter.wait == routine) Step(waiter);
    }

    /// <summary>
    /// Stops it from outside. Whoever waits for it goes on with the next pass, not in the middle of what stops it; what it
    /// started itself goes on too.
    /// </summary>
    public static void End(Routine routine)
    {
        routine.Done = true;
        if (routine.stepping || routine.disposed) return;
        routine.disposed = true;         // its finally blocks run once, and not below its own step
        try { (routine.steps as IDisposable)?.Dispose(); }
        catch (Exception e) { Log.Exception(e); }
    }

    public static void Stop(Component owner, IEnumerator steps)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].owner == owner && running[i].steps == steps) End(running[i]);
    }

    public static void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].owner == owner) End(running[i]);
    }

    public static void Reset() => running.Clear();
}
