using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Vantor.Engine;

public sealed partial class Body
{
    const float FastestSpin = 10;            // radians a second; small things that spin faster shoot up walls
    const float Abyss = 1e4f;                // what fell out of the world stops falling here
    const float Stirred = 0.05f;             // something pushed the sleeper

    [Fresh] RigidBody? rigid;
    [Fresh] List<PlacedShape>? shapes;
    bool fit;                                // the rigid body has the present shapes and mass
    bool asleep;
    Vector3 middle;                          // the centre of mass from the object's origin, turned like the object but in the world's size
    int placedAt;                            // the transform's version when it was last in line with the rigid body
    Vector3 builtScale;                      // what the shapes were made for

    /// <summary>
    /// The body in the simulation, built when it is first needed and always where the game has set its object, or a push there would
    /// turn it over; none for a kinematic one.
    /// </summary>
    internal RigidBody? Rigid
    {
        get
        {
            if (rigid is not null && placedAt != Transform.Version)
            {
                if (HasPlace && Transform.Scale == builtScale) FollowTransform();
                else fit = false;
            }
            if (!fit || rigid is null) Build();
            return rigid;
        }
    }

    internal void Unfit() => fit = false;

    /// <summary>Without one it waits outside the simulation, as in a parent that is scaled to nothing.</summary>
    bool HasPlace => Geometry.IsPossible(Transform.Position) && Transform.Rotation.LengthSquared() is > 0 and < float.PositiveInfinity
        && (Transform.Parent is not { } parent || parent.Scale is { X: not 0, Y: not 0, Z: not 0 });

    void Build()
    {
        fit = true;
        if (!Running || kinematic || !HasPlace)
        {
            Drop();
            return;
        }
        var isNew = rigid is null;
        rigid ??= Bodies.World.CreateRigidBody();
        rigid.Tag = this;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        (shapes ??= []).Clear();

        var found = new List<(Collider Collider, RigidBodyShape Shape)>();
        Collect(Object, found);
        middle = MiddleOf(found);
        thickness = float.MaxValue;
        var back = Quaternion.Inverse(Transform.Rotation);
        foreach (var (collider, shape) in found)
        {
            var (at, turn) = collider.Pose;
            var place = Vector3.Transform(at - Transform.Position, back) - middle;
            var placed = new PlacedShape(collider, shape, place, Quaternion.Normalize(back * turn));
            shapes.Add(placed);
            var size = collider.Bounds.Size;
            thickness = Math.Min(thickness, Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2);
            rigid.AddShape(placed, MassInertiaUpdateMode.Preserve);
        }
        if (keepsTurn) rigid.SetMassInertia(default, 1 / mass, setAsInverse: true);
        else rigid.SetMassInertia(mass);
        builtScale = Transform.Scale;
        Tune();
        FollowTransform();
        if (!isNew) return;
        rigid.Velocity = velocity.ToJitter();
        rigid.AngularVelocity = angularVelocity.ToJitter();
        velocity = angularVelocity = default;
    }

    void Collect(SceneObject at, List<(Collider, RigidBodyShape)> found)
    {
        for (var collider = at.Transform.colliders; collider is not null; collider = collider.nextHere)
        {
            if (collider.Trigger || collider.Body != this) continue;
            if (collider.IsPossible) found.Add((collider, collider.MakeShape()));
        }
        foreach (var child in at.children) Collect(child, found);
    }

    Vector3 MiddleOf(List<(Collider Collider, RigidBodyShape Shape)> found)
    {
        if (centerOfMass is { } set) return set * Transform.Scale;
        if (found.Count == 0) return default;
        var (sum, whole) = (Vector3.Zero, 0f);
        foreach (var (collider, shape) in found)
        {
            shape.CalculateMassInertia(out _, out _, out var weight);
            sum += collider.Pose.Middle * weight;
            whole += weight;
        }
        return Vector3.Transform(sum / whole - Transform.Position, Quaternion.Inverse(Transform.Rotation));
    }

    /// <summary>Hands the plain properties on to the simulation.</summary>
    void Tune()
    {
        if (rigid is null) return;
        rigid.AffectedByGravity = gravity && !asleep;
        rigid.Damping = (Within(damping * Time.FixedDelta, 0, 1), Within(angularDamping * Time.FixedDelta, 0, 1));
        rigid.Restitution = Within(bounce, 0, 1);
        rigid.Friction = Within(friction, 0, 100);
    }

    void FollowTransform()
    {
        if (rigid is null) return;
        placedAt = Transform.Version;
        rigid.Orientation = Quaternion.Normalize(Transform.Rotation).ToJitter();
        rigid.Position = (Transform.Position + Vector3.Transform(middle, Transform.Rotation)).ToJitter();
    }

    void Drop()
    {
        if (rigid is null) return;
        velocity = rigid.Velocity.ToNumerics();
        angularVelocity = rigid.AngularVelocity.ToNumerics();
        Bodies.World.Remove(rigid);
        rigid = null;
    }

    internal void BeforeStep(float seconds)
    {
        if (Rigid is not { } body) return;
        if (asleep && body.IsActive) body.SetActivationState(false);
        velocityBefore = body.Velocity.ToNumerics();
        (heldBack, struck, grazed) = (default, default, null);
        if (body.IsActive) Brake(body, seconds);
    }

    internal void AfterStep()
    {
        if (rigid is not { IsActive: true }) return;
        if (heldBack != default) rigid.Velocity += heldBack.ToJitter();
        var spin = rigid.AngularVelocity.Length();
        if (spin > FastestSpin) rigid.AngularVelocity *= FastestSpin / spin;
        if (asleep)
        {
            if (rigid.Velocity.LengthSquared() < Stirred * Stirred) return;
            WakeUp();
            if (rigid is null) return;               // what it hangs on has just taken it beyond all places
        }
        var turn = rigid.Orientation.ToNumerics();
        var position = rigid.Position.ToNumerics() - Vector3.Transform(middle, turn);
        if (!Geometry.IsPossible(position))
        {
            Sleep();
            FollowTransform();
            return;
        }
        Transform.SetPose(position, turn);
        placedAt = Transform.Version;
        if (position.LengthSquared() > Abyss * Abyss) Sleep();
    }

    internal void WakeIfNear(in Bounds bounds)
    {
        if (rigid is null || asleep || shapes is null) return;
        foreach (var shape in shapes)
        {
            if (!bounds.Touches(shape.Collider.Bounds.Grown(0.1f))) continue;
            rigid.SetActivationState(true);
            return;
        }
    }

    /// <summary>Tells what this body touches; of two bodies the one that was built first tells it.</summary>
    internal void NoteTouches(Touches touches)
    {
        if (rigid is null) return;
        // Where it only just arrives the simulation sees no contact yet, and whoever was hit may have gone on by the next step.
        if (struck.Collider is { } target && shapes is [var front, ..])
            touches.Note(front.Collider, target, new Collision(target, velocityBefore, struck.Point, struck.Normal));
        if (grazed is var (part, surface)) touches.Note(part, surface.Collider, new Collision(surface.Collider, velocityBefore, surface.Point, surface.Normal));
        foreach (var arbiter in rigid.Contacts)
        {
            ref var contact = ref arbiter.Handle.Data;
            if ((contact.UsageMask & ContactData.MaskContactAll) == 0) continue;
            var first = arbiter.Body1 == rigid;
            var other = first ? arbiter.Body2 : arbiter.Body1;
            var otherBody = other.Tag as Body;
            if (otherBody is not null && other.RigidBodyId < rigid.RigidBodyId) continue;
            var own = ShapeIn(contact.Key);
            var met = otherBody is null ? other.Tag as Collider : otherBody.ShapeIn(contact.Key);
            if (own is null || met is null) continue;
            ref var touch = ref contact.Contact0;
            var normal = touch.Normal.ToNumerics() * (first ? -1 : 1);
            var point = rigid.Position.ToNumerics() + (first ? touch.RelativePosition1 : touch.RelativePosition2).ToNumerics();
            var velocity = velocityBefore - (otherBody?.velocityBefore ?? other.Velocity.ToNumerics());
            touches.Note(own, met, new Collision(met, velocity, point, normal));
        }
    }

    Collider? ShapeIn(in ArbiterKey key)
    {
        foreach (var shape in shapes ?? [])
            if (shape.ShapeId == key.Key1 || shape.ShapeId == key.Key2) return shape.Collider;
        return null;
    }
}
