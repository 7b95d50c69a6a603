using System.Collections;

namespace Vantor.Engine;

/// <summary>
/// A sequence that a component runs over many frames. It yields null (next frame), another routine, a web request,
/// <see cref="WaitSeconds"/>, <see cref="WaitEndOfFrame"/> or any <see cref="IWait"/>.
/// </summary>
public sealed class Routine
{
    internal readonly Component owner;
    internal readonly IEnumerator steps;
    internal object? wait;
    internal long waitsSince;            // the frame in which the wait began
    internal float due;
    internal Routine? waiter;
    internal bool stepping, disposed;

    internal Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    public bool Done { get; internal set; }

    public void Stop() => Routines.End(this);
}
