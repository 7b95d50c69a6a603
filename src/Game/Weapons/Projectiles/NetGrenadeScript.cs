using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A grenade on its way.</summary>
public class NetGrenadeScript : NetCharge, IExplosive
{
    /// <summary>Seconds until it bursts by itself.</summary>
    public int detonateTime = 5;

    /// <summary>The grenade bursts at the first thing that it meets.</summary>
    public bool isCollisionActivate = true;

    /// <summary>The share of the radius that takes the whole damage.</summary>
    public float radiusMaxDamage = 0.3f;

    protected override void OnStart()
    {
        if (IsMine) Call(nameof(Detonate), detonateTime);
    }

    /// <summary>Throws it for everybody.</summary>
    public void Throw(Vector3 impulse)
    {
        if (view is { ViewId: > 0 } own) own.Send(nameof(_Throw), Receivers.All, impulse);
        else _Throw(impulse);
    }

    [RoomMessage(From.Owner)]
    public void _Throw(Vector3 impulse) => Object.Get<Body>()?.Impulse(impulse);

    protected override void OnCollisionEnter(Collision collision)
    {
        if (isCollisionActivate) Detonate();
    }

    public virtual void Detonate() => Burst(BlastRules.Grenade(radiusMaxDamage));
}
