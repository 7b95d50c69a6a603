using System.Collections;

namespace Vantor.Engine;

/// <summary>Runs the routines of all components.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Attached || !owner.Object.Live)
        {
            Log.Warning($"{owner.GetType().Name} runs no routine: its object is not active.");
            routine.Done = true;
            return routine;
        }
        running.Add(routine);
        Step(routine);
        return routine;
    }

    /// <summary>Goes on with every routine whose wait has ended; those born in this pass wait for the next.</summary>
    public static void Resume(bool endOfFrame)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Done) continue;
            if (!routine.owner.Object.Live) End(routine);
            else if (!Waits(routine, endOfFrame)) Step(routine);
        }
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
        routine.wait = null;
        bool more;
        try { more = routine.steps.MoveNext(); }
        catch (Exception e)
        {
            Log.Exception(e);
            more = false;
        }
        if (routine.Done) return;        // it stopped itself
        if (!more)
        {
            End(routine);
            return;
        }
        var wait = routine.steps.Current;
        if (wait is IEnumerator inner and not IWait) wait = Start(routine.owner, inner);
        routine.wait = wait;
        routine.waitsSince = Time.Frame;
        if (wait is WaitSeconds seconds) routine.due = Time.Now + seconds.Seconds;
        if (wait is Routine { Done: false } other) other.waiter = routine;
    }

    /// <summary>However it ended, whoever waits for it goes on at once; what it started itself goes on too.</summary>
    public static void End(Routine routine)
    {
        if (routine.Done) return;
        routine.Done = true;
        (routine.steps as IDisposable)?.Dispose();
        if (routine.waiter is not { Done: false } waiter || waiter.wait != routine) return;
        if (waiter.owner.Attached && waiter.owner.Object.Live) Step(waiter);
    }

    public static void Stop(Component owner, IEnumerator steps)
    {
        foreach (var routine in running.ToArray())
            if (routine.owner == owner && routine.steps == steps) End(routine);
    }

    public static void StopAll(Component owner)
    {
        foreach (var routine in running.ToArray())
            if (routine.owner == owner) End(routine);
    }

    /// <summary>The owner is gone: nothing of its routines runs any more, not even those that wait for each other.</summary>
    public static void Forget(Component owner)
    {
        foreach (var routine in running)
            if (routine.owner == owner) routine.Done = true;
    }

    public static void Reset() => running.Clear();
}
