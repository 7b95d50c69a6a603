namespace Vantor.Rooms;

/// <summary>
/// Limits how often somebody may make something happen that costs others. What he did one after the other may arrive at once, so some of it may
/// come early.
/// </summary>
public sealed class Allowance
{
    double next;

    /// <param name="now">In seconds, as all the others.</param>
    /// <param name="every">From one to the next.</param>
    /// <param name="early">So much too early it may still come.</param>
    public bool Allows(double now, double every, double early = 0)
    {
        if (now < next - early) return false;
        next = Math.Max(next, now) + every;
        return true;
    }

    /// <summary>Nothing of what was allowed counts any more.</summary>
    public bool IsForgotten(double now) => next <= now;
}
