using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Carries the body above it on a spring, drives, brakes and steers it. Its object stands where the wheel is with the spring
/// pressed together; from there it follows the suspension down to the ground.
/// </summary>
public sealed class Wheel : Component
{
    const float Swings = 2;              // how often the spring swings in a second
    const float Calm = 0.6f;             // 1 would come to rest without swinging
    const float Grip = 1.2f;             // sideways and forward force by the load
    const float HardestLanding = 100;    // the load by the carried mass, ten times that of standing
    const float Firmness = 0.4f;         // the part of a sideways slide that is stopped in one step; all of it would make the car rock
    const float WeightShare = 0.02f;     // the share of the car's mass that one wheel has
    const float MinutesTurn = 60 / MathF.Tau;
    const float Gravity = 9.81f;         // what a held wheel bears of it, or the car would creep down a slope

    Vector3? top;                        // its place with the spring pressed together
    float spin;                          // radians a second, forward
    float inertia;                       // resistance against changes of the spin
    Vector3 impulse;

    public float Radius { get; set; } = 0.4f;
    public float SuspensionDistance { get; set; } = 0.3f;

    /// <summary>In newton metres; below 0 drives backward.</summary>
    public float MotorTorque { get; set; }

    public float BrakeTorque { get; set; }

    /// <summary>Degrees to the right. The object turns with it, and turning the object steers as well.</summary>
    public float Steering
    {
        get => Angles.Difference(0, Transform.LocalAngles.Y);
        set => Transform.LocalRotation = Angles.Rotation(0, value);
    }

    /// <summary>Turns a minute, forward.</summary>
    public float Rpm => spin * MinutesTurn;

    public bool Grounded { get; private set; }

    /// <summary>Where and on what it stands, as long as it is grounded.</summary>
    public Hit Ground { get; private set; }

    /// <summary>0 with the spring pressed together, 1 when the wheel hangs free.</summary>
    public float Travel { get; private set; } = 1;

    private protected override void Join()
    {
        top ??= Transform.LocalPosition;
        Bodies.Add(this);
    }

    private protected override void Leave() => Bodies.Remove(this);

    internal void Roll(float seconds)
    {
        impulse = default;
        if (Object.GetAbove<Body>() is not { Kinematic: false } body) return;
        if (MotorTorque != 0 && body.Sleeping) body.WakeUp();
        if (body.Sleeping) return;

        var up = body.Transform.Up;
        var start = Transform.Parent is { } parent ? parent.PointToWorld(top.GetValueOrDefault()) : top.GetValueOrDefault();
        var before = Travel;
        FindGround(body, start, -up);
        inertia = body.Mass * WeightShare * Radius * Radius / 2;
        spin = Blend.Towards(spin + MotorTorque / inertia * seconds, 0, BrakeTorque / inertia * seconds);
        if (Grounded) Press(body, up, (before - Travel) * SuspensionDistance / seconds, seconds);
        var hanging = top.GetValueOrDefault() - new Vector3(0, Travel * SuspensionDistance, 0);
        Transform.SetLocalPose(hanging, Transform.LocalRotation, Transform.LocalScale);
    }

    void FindGround(Body body, Vector3 start, Vector3 down)
    {
        var length = Radius + SuspensionDistance;
        Grounded = false;
        foreach (var collider in Colliders.Along(start, down, length, Colliders.Solid))
        {
            if (collider.Trigger || collider.Body == body) continue;
            if (!collider.Meets(start, down, length, out var distance, out var normal)) continue;
            length = distance;
            Grounded = true;
            Ground = new Hit(start + down * distance, normal, distance, collider);
        }
        Travel = SuspensionDistance > 0 ? Math.Clamp((length - Radius) / SuspensionDistance, 0, 1) : 0;
    }

    void Press(Body body, Vector3 up, float pressing, float seconds)
    {
        var share = body.Mass / Bodies.WheelsOf(body);
        var pace = Swings * MathF.Tau;
        var load = share * (pace * pace * (1 - Travel) * SuspensionDistance + 2 * Calm * pace * pressing);
        if (load <= 0) return;
        load = Math.Min(load, share * HardestLanding);

        var side = Vector3.Normalize(Vector3.Cross(Ground.Normal, Transform.Forward));
        var ahead = Vector3.Cross(side, Ground.Normal);
        var velocity = body.VelocityAt(Ground.Point);
        // The force that brings the wheel's rim and the ground to one speed within this step.
        var slip = spin * Radius - Vector3.Dot(velocity, ahead);
        var forward = slip / seconds / (1 / share + Radius * Radius / inertia);
        if (spin == 0)                   // the brake holds it, and with it the car, as far as it can
        {
            var most = MathF.Max(MathF.Abs(forward), BrakeTorque / Radius);
            forward = Math.Clamp(share * (slip * Firmness / seconds + Gravity * ahead.Y), -most, most);
        }
        var sideways = -share * (Vector3.Dot(velocity, side) * Firmness / seconds - Gravity * side.Y);
        var wanted = MathF.Sqrt(forward * forward + sideways * sideways);
        var held = wanted > load * Grip ? load * Grip / wanted : 1;
        // What the ground gives to the car it takes from the wheel's own turning, unless the brake holds that.
        var torque = forward * held * Radius;
        if (spin != 0 || MathF.Abs(torque) > BrakeTorque) spin -= torque / inertia * seconds;
        impulse = (up * load + (ahead * forward + side * sideways) * held) * seconds;
    }

    /// <summary>Hands its push to the body after all wheels have looked: none of them sees what another one just did.</summary>
    internal void Carry()
    {
        if (impulse != default) Object.GetAbove<Body>()?.Support(impulse, Ground.Point);
    }
}
