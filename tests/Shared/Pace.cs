using System.Diagnostics;

namespace Vantor;

/// <summary>
/// The time in which all games of a test live: that of the clock, as long as the machine keeps up. If it is slow or busy, their time goes
/// slower, too, and the same for each.
/// </summary>
sealed class Pace
{
    readonly Stopwatch watch = Stopwatch.StartNew();

    /// <summary>No frame takes more seconds in the games. If it is tiny, hardly any time passes there, whatever the machine needs for it.</summary>
    public float LongestFrame { get; set; } = 0.05f;

    /// <summary>Seconds.</summary>
    public float Now { get; private set; }

    /// <summary>Seconds by which the clock has run ahead.</summary>
    public float Behind { get; private set; }

    /// <summary>A frame begins; so many seconds have passed since the last one.</summary>
    public float Advance()
    {
        var real = (float)watch.Elapsed.TotalSeconds;
        watch.Restart();
        var passed = MathF.Min(real, LongestFrame);
        (Now, Behind) = (Now + passed, Behind + real - passed);
        return passed;
    }
}
