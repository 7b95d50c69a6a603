using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Vantor.Engine;

/// <summary>Hangs the body of its object on the next body above, as an arm hangs on a shoulder. The object's origin is the joint.</summary>
public sealed class Joint : Component
{
    [Fresh] List<Constraint>? constraints;
    [Fresh] RigidBody? upper;
    [Fresh] RigidBody? lower;
    Quaternion? rest;                    // how the limb stands to what it hangs on, as the figure was built

    /// <summary>How far the limb swings to every side, in degrees.</summary>
    public float Swing { get; set; } = 50;

    /// <summary>How far it turns about itself, to both sides.</summary>
    public float Twist { get; set; } = 20;

    /// <summary>The body that carries this one.</summary>
    internal Body? Carrier => Object.Parent?.GetAbove<Body>();

    private protected override void Join()
    {
        if (Carrier is { } carrier) rest ??= Quaternion.Inverse(carrier.Transform.Rotation) * Transform.Rotation;
        Bodies.Add(this);
    }

    private protected override void Leave()
    {
        Bodies.Remove(this);
        Part();
    }

    /// <summary>Joins the two bodies once both can move; a body that was built anew is joined anew.</summary>
    internal void Connect()
    {
        var (body, carrier) = (Object.Get<Body>(), Carrier);
        var (newLower, newUpper) = (body?.Rigid, carrier?.Rigid);
        if (newLower == lower && newUpper == upper) return;
        Part();
        (lower, upper) = (newLower, newUpper);
        if (body is null || carrier is null || lower is null || upper is null) return;

        var socket = Bodies.World.CreateConstraint<BallSocket>(upper, lower);
        socket.Initialize(Transform.Position.ToJitter());
        var along = body.CenterOfMass.LengthSquared() > 1e-6f ? Vector3.Normalize(body.CenterOfMass) : -Vector3.UnitY;
        var limb = Vector3.Transform(along, Transform.Rotation).ToJitter();
        var limbAtRest = Vector3.Transform(along, carrier.Transform.Rotation * (rest ?? Quaternion.Identity)).ToJitter();
        var cone = Bodies.World.CreateConstraint<ConeLimit>(upper, lower);
        cone.Initialize(limbAtRest, limb, AngularLimit.FromDegree(0, Math.Clamp(Swing, 1, 179)));
        var turn = Bodies.World.CreateConstraint<TwistAngle>(upper, lower);
        turn.Initialize(limbAtRest, limb, AngularLimit.FromDegree(-Math.Abs(Twist) - 1, Math.Abs(Twist) + 1));
        constraints = [socket, cone, turn];
    }

    void Part()
    {
        foreach (var constraint in constraints ?? [])
            if (constraint.IsValid) Bodies.World.Remove(constraint);
        constraints = null;
        upper = lower = null;
    }
}
