namespace Vantor.Engine;

/// <summary>The game's clock. It is constant within a frame; inside a physics step <see cref="Delta"/> is the step's own.</summary>
public static class Time
{
    const float LongestFrame = 0.1f;     // a map may load for seconds; the game does not leap with it

    static double now, real, sceneLoaded;

    public static float Now => (float)now;
    public static float Delta { get; internal set; }
    public static float Scale { get; set; } = 1;
    public static float Real => (float)real;
    public static float RealDelta { get; private set; }
    public static float FixedDelta { get; set; } = 0.02f;
    public static float SinceSceneLoad => (float)(now - sceneLoaded);
    public static long Frame { get; private set; }

    /// <summary>The wall clock; a test may put its own in.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;
    public static DateTime Utc => Clock.GetUtcNow().UtcDateTime;
    public static DateTime Local => Clock.GetLocalNow().DateTime;

    internal static void Advance(float seconds)
    {
        Frame++;
        real += seconds;
        RealDelta = seconds;
        Delta = Math.Min(seconds, LongestFrame) * Scale;
        now += Delta;
    }

    internal static void SceneLoaded() => sceneLoaded = now;

    internal static void Reset()
    {
        now = real = sceneLoaded = 0;
        Delta = RealDelta = 0;
        Frame = 0;
        Scale = 1;
        FixedDelta = 0.02f;
        Clock = TimeProvider.System;
    }
}
