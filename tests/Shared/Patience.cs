using System.Diagnostics;

namespace Vantor;

/// <summary>Tests wait for what they expect and not for a time; only what hangs ends by the clock.</summary>
static class Patience
{
    public static readonly TimeSpan Limit = TimeSpan.FromMinutes(1);

    /// <summary>So much of a step counts: on a busy machine each takes longer, and none of them hangs.</summary>
    static readonly TimeSpan most = TimeSpan.FromSeconds(0.05);

    /// <summary>Takes a step again and again, until it is so.</summary>
    /// <param name="state">What a failure tells of the moment at which it gave up.</param>
    public static void Until(Func<bool> so, Action step, Func<string>? state = null)
    {
        var waited = TimeSpan.Zero;
        for (var watch = Stopwatch.StartNew(); !so(); Thread.Sleep(1))
        {
            if (waited > Limit) Assert.Fail($"Waited in vain. {state?.Invoke()}");
            step();
            waited += watch.Elapsed < most ? watch.Elapsed : most;
            watch.Restart();
        }
    }
}
