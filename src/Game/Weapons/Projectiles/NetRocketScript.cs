using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A guided missile: it follows where its shooter points until it meets something.</summary>
public class NetRocketScript : NetCharge, IExplosive
{
    const float Quickness = 5, Lifetime = 6;
    const float Clearance = 0.9f, Descent = 0.1f;

    public float flySpeed = 12;

    Quaternion heading;

    protected override void OnStart()
    {
        heading = Transform.Rotation;
        if (IsMine) Call(nameof(Detonate), Lifetime);
    }

    protected override void OnUpdate()
    {
        if (detonated || Object.Get<Body>() is not { } body) return;
        if (IsMine && Zolt.BCS?.ps is { dead: false } shooter) Steer(WayTo(shooter.AimedPlace));
        Transform.Rotation = heading;
        body.Velocity = Transform.Forward * flySpeed;
    }

    /// <summary>The missile's way to a place. It comes down only at the end: on a hillside it would meet a step before.</summary>
    Vector3 WayTo(Vector3 place)
    {
        var way = place - Transform.Position;
        return way + new Vector3(0, MathF.Min(Clearance, way.Length() * Descent), 0);
    }

    /// <summary>The farther its aim, the harder it turns: it would circle around one that is near.</summary>
    void Steer(Vector3 way) => heading = Angles.Look(Vector3.Lerp(Transform.Forward, way, Math.Min(1, Quickness * Time.Delta)), heading);

    public override void ReadState(StateReader state, MessageInfo info)
    {
        base.ReadState(state, info);
        heading = Transform.Rotation;
    }

    protected override void OnCollisionEnter(Collision collision) => Detonate();

    public void Detonate() => Burst(BlastRules.Missile);
}
