namespace Vantor.Engine;

/// <summary>Advances everything that moves by itself; off screen and without a window as well.</summary>
static class Animations
{
    static readonly HookList animated = new(static component => ((IAnimated)component).Advance());

    public static void Add<T>(T component) where T : Component, IAnimated => animated.Add(component);
    public static void Remove(Component component) => animated.Remove(component);
    public static void Advance() => animated.Pass();

    /// <summary>Calls what a clip marks on the way from one moment to another; both count in runs of the clip.</summary>
    public static void PassMarks(SceneObject animatedObject, Clip clip, float from, float to)
    {
        if (clip.Marks.Count == 0 || from == to) return;
        var (first, last) = clip.Loop ? ((int)MathF.Floor(Math.Min(from, to)), (int)MathF.Floor(Math.Max(from, to))) : (0, 0);
        for (var run = first; run <= last; run++)
            for (var i = 0; i < clip.Marks.Count; i++)
            {
                var at = run + clip.Marks[i].Time / clip.Length;
                var passed = from < to ? at >= from && at < to : at < from && at >= to;
                if (passed && animatedObject.IsAlive) Call(animatedObject, clip.Marks[i]);
            }
    }

    /// <summary>A model often hangs below the object that acts: the nearest one with such a method hears it.</summary>
    static void Call(SceneObject animatedObject, Clip.Mark mark)
    {
        for (var at = animatedObject; at is not null; at = at.Parent)
            if (NamedCalls.Deliver(at, mark.Method, mark.Argument)) return;
    }
}
