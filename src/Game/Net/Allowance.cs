using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Limits how often another client may make something happen here. What it said in one packet comes at once, so some of it may come early.
/// </summary>
sealed class Allowance
{
    float next;

    /// <param name="every">Seconds from one to the next.</param>
    /// <param name="early">So many seconds too early it may still come.</param>
    public bool Allows(float every, float early)
    {
        if (Time.Real < next - early) return false;
        next = Math.Max(next, Time.Real) + every;
        return true;
    }
}
