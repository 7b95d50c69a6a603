using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Vantor.Engine;

/// <summary>
/// Hangs the body of its object on the next body above, as an arm hangs on a shoulder, or on what the game moves by itself, as a
/// charm on a weapon. The object's origin is the joint.
/// </summary>
public sealed class Joint : Component
{
    [Fresh] RigidBody? upper;
    [Fresh] RigidBody? lower;
    [Fresh] BallSocket? socket;
    [Fresh] ConeLimit? cone;
    [Fresh] TwistAngle? turn;
    Vector3? place;                      // the joint within the parent, as the figure was built
    Quaternion rest;                     // how the limb stands to what carries it, likewise

    /// <summary>How far the limb swings to every side, in degrees.</summary>
    public float Swing { get; set; } = 50;

    /// <summary>How far it turns about itself, to both sides.</summary>
    public float Twist { get; set; } = 20;

    /// <summary>The body that carries this one.</summary>
    internal Body? Carrier => Object.Parent?.GetAbove<Body>();

    Quaternion CarrierRotation => (Carrier?.Transform ?? Transform.Parent)?.Rotation ?? Quaternion.Identity;

    private protected override void Join()
    {
        if (place is null)
        {
            place = Transform.LocalPosition;
            rest = Quaternion.Inverse(CarrierRotation) * Transform.Rotation;
        }
        Bodies.Add(this);
    }

    private protected override void Leave()
    {
        Bodies.Remove(this);
        Part();
    }

    /// <summary>Joins the two bodies once the lower one can move; a body that was built anew is joined anew.</summary>
    internal void Connect()
    {
        if (Object.Get<Body>() is not { } body) return;
        var newLower = body.Rigid;
        var newUpper = newLower is null ? null : Carrier?.Rigid ?? Bodies.World.NullBody;
        if (newLower != lower || newUpper != upper)
        {
            Part();
            (lower, upper) = (newLower, newUpper);
            if (lower is not null && upper is not null) Tie(body, lower, upper);
        }
        if (upper == Bodies.World.NullBody) Follow(body);
    }

    void Tie(Body body, RigidBody limb, RigidBody carrier)
    {
        var (along, atRest) = Axes(body);
        socket = Bodies.World.CreateConstraint<BallSocket>(carrier, limb);
        socket.Initialize(Transform.Position.ToJitter());
        cone = Bodies.World.CreateConstraint<ConeLimit>(carrier, limb);
        cone.Initialize(atRest.ToJitter(), along.ToJitter(), AngularLimit.FromDegree(0, Math.Clamp(Swing, 1, 179)));
        if (carrier == Bodies.World.NullBody) return;
        turn = Bodies.World.CreateConstraint<TwistAngle>(carrier, limb);
        turn.Initialize(atRest.ToJitter(), along.ToJitter(), AngularLimit.FromDegree(-Math.Abs(Twist) - 1, Math.Abs(Twist) + 1));
    }

    /// <summary>What the game moves is no body of the simulation: there the limb hangs on a point of the world that goes along.</summary>
    void Follow(Body body)
    {
        if (socket is null || cone is null || place is not { } point) return;
        socket.Anchor1 = (Transform.Parent?.PointToWorld(point) ?? point).ToJitter();
        cone.AxisBody1 = Axes(body).AtRest.ToJitter();
    }

    /// <summary>The way along the limb in the world, as it is and as it was built.</summary>
    (Vector3 Along, Vector3 AtRest) Axes(Body body)
    {
        var middle = body.CenterOfMass;
        var along = middle.LengthSquared() is > 1e-6f and < float.PositiveInfinity ? Vector3.Normalize(middle) : -Vector3.UnitY;
        return (Vector3.Transform(along, Transform.Rotation), Vector3.Transform(along, CarrierRotation * rest));
    }

    void Part()
    {
        Remove(socket);
        Remove(cone);
        Remove(turn);
        (socket, cone, turn, upper, lower) = (null, null, null, null, null);

        static void Remove(Constraint? constraint)
        {
            if (constraint is { IsValid: true }) Bodies.World.Remove(constraint);
        }
    }
}
