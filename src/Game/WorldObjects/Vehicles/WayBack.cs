using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Leads a car out of where it can go neither ahead nor back: to a place on the way that it came. Nobody has to leave it between two walls.
/// </summary>
sealed class WayBack
{
    const float Patience = 4;                    // seconds of trying both
    const float Room = 0.7f;                     // blocks within which it counts as stuck
    const float Apart = 3;                       // from one remembered place to the next

    (Vector3 Position, Quaternion Rotation) last, before;
    Vector3 here;
    float since;
    bool wentAhead, wentBack;

    public void Begin(Transform car)
    {
        last = before = (car.Position, car.Rotation);
        Forget(car);
    }

    /// <summary>Every frame in which somebody drives.</summary>
    /// <param name="ahead">What he asks of it: above 0 to go on, below 0 to go back.</param>
    public void Watch(Transform car, float ahead)
    {
        if (Vector3.Distance(car.Position, last.Position) > Apart) (before, last) = (last, (car.Position, car.Rotation));
        if (Vector3.Distance(car.Position, here) > Room) Forget(car);
        wentAhead |= ahead > 0;
        wentBack |= ahead < 0;
        if (!wentAhead || !wentBack || Time.Now < since + Patience) return;
        car.SetPose(before.Position, before.Rotation);
        Forget(car);
    }

    void Forget(Transform car) => (here, since, wentAhead, wentBack) = (car.Position, Time.Now, false, false);
}
