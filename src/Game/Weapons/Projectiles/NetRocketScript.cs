using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A guided missile: it follows where its shooter points until it meets something.</summary>
public class NetRocketScript : NetCharge, IExplosive
{
    const float Quickness = 5, Lifetime = 6;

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
        if (IsMine && Zolt.BCS?.ps is { dead: false } shooter) Steer(shooter.AimedPlace - Transform.Position);
        Transform.Rotation = heading;
        body.Velocity = Transform.Forward * flySpeed;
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
