using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// One routine of a component that can be begun anew, stopped, and watched for getting stuck. It runs on the component whose
/// method makes it.
/// </summary>
public sealed class StateBox(StateBox.MethodCallback method) : IEnumerator, IEquatable<StateBox>
{
    public delegate IEnumerator MethodCallback();

    readonly MethodCallback _method = method;
    IEnumerator? _iterator;

    /// <summary>The routine has not ended.</summary>
    public bool Alive { get; private set; }

    /// <summary>Game time of its last step.</summary>
    public float LastTime { get; private set; }

    public object? Current => _iterator?.Current;

    public static implicit operator MethodCallback(StateBox box) => box._method;

    public void Run()
    {
        Stop();
        _iterator = _method();
        (_method.Target as Component)?.Run(this);
    }

    public void Stop() => (_method.Target as Component)?.Stop(this);

    /// <summary>False if the routine was silent for longer than that and has been begun anew.</summary>
    public bool WatchDog(float delta)
    {
        if (!Alive || Time.Now <= LastTime + delta) return true;
        Run();
        return false;
    }

    public bool MoveNext()
    {
        LastTime = Time.Now;
        Alive = _iterator is { } routine && routine.MoveNext();
        return Alive;
    }

    public void Reset() => _iterator?.Reset();

    public bool Equals([NotNullWhen(true)] StateBox? other) => other is not null && _method == other._method;
    public override bool Equals(object? obj) => obj is Delegate other ? _method.Equals(other) : Equals(obj as StateBox);
    public override int GetHashCode() => _method.GetHashCode();

    public static StateBox StartCoroutine(MethodCallback method)
    {
        var box = new StateBox(method);
        box.Run();
        return box;
    }

    /// <summary>Begins a box anew with its own method, or makes one if there is none yet.</summary>
    public static StateBox StartSingleCoroutine(StateBox? sb, MethodCallback method)
    {
        if (sb is null) return StartCoroutine(method);
        sb.Run();
        return sb;
    }

    // ---- calls that come later, on the component they belong to ----

    public static void Execute(Action action, float delay) => Start(action.Target, new WaitSeconds(delay), action);
    public static void Execute(Delegate method, object?[] argv, float delay) => Later(method, argv, new WaitSeconds(delay));
    public static void ExecuteEndOfFrame(Delegate method, object?[] argv) => Later(method, argv, new WaitEndOfFrame());
    public static void ExecuteNextFrame(Delegate method, object?[] argv) => Later(method, argv, null);

    static void Later(Delegate method, object?[] argv, object? wait) => Start(method.Target, wait, () => method.DynamicInvoke(argv));
    static void Start(object? target, object? wait, Action action)
    {
        if (target is Component component) component.Run(After(wait, action));
        else Log.Error($"Nobody can wait for '{action.Method.Name}': a lambda that captures a value belongs to no component.");
    }

    static IEnumerator After(object? wait, Action action)
    {
        yield return wait;
        action();
    }
}
