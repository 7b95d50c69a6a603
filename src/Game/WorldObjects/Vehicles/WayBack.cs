using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Leads a car out of where it can go neither ahead nor back: to a place on the way that it came. Nobody has to leave it between two walls.
/// </summary>
sealed class WayBack
{
    const float Patience = 4, EachWay = 1;       // seconds of trying, in all and at least; a driver who merely waits isn't stuck
    const float Room = 0.7f;                     // blocks within which it counts as stuck
    const float Apart = 3;                       // from one remembered place to the next

    (Vector3 Position, Quaternion Rotation) last, before;
    Vector3 here;
    float triedAhead, triedBack;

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
        if (ahead > 0) triedAhead += Time.Delta;
        if (ahead < 0) triedBack += Time.Delta;
        if (MathF.Min(triedAhead, triedBack) < EachWay || triedAhead + triedBack < Patience) return;
        car.SetPose(before.Position, before.Rotation);
        Forget(car);
    }

    void Forget(Transform car) => (here, triedAhead, triedBack) = (car.Position, 0, 0);
}
