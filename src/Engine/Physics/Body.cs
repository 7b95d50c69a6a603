using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Moves its object by forces; the colliders on the object and below it are its shape. What flies fast meets even a thin wall as
/// long as its velocity moves it; a game that sets its position step by step may set it beyond.
/// </summary>
public sealed partial class Body : Component
{
    float mass = 1, damping, angularDamping, bounce, friction = 0.5f;
    bool gravity = true, kinematic, keepsTurn;
    Vector3? centerOfMass;
    Vector3 velocity, angularVelocity;       // used while there is no rigid body, which has its own

    public float Mass
    {
        get => mass;
        set
        {
            mass = Within(value, 1e-3f, 1e6f);
            fit = false;
        }
    }

    public bool Gravity
    {
        get => gravity;
        set
        {
            gravity = value;
            Tune();
        }
    }

    /// <summary>Moved by the game alone; it pushes others and carries avatars.</summary>
    public bool Kinematic
    {
        get => kinematic;
        set
        {
            if (kinematic == value) return;
            kinematic = value;
            if (Running) Bodies.Rehang(Object);
        }
    }

    /// <summary>The share of its speed that it loses in a second; for the turning speed likewise.</summary>
    public float Damping
    {
        get => damping;
        set
        {
            damping = value;
            Tune();
        }
    }

    public float AngularDamping
    {
        get => angularDamping;
        set
        {
            angularDamping = value;
            Tune();
        }
    }

    /// <summary>Nothing that it meets turns it: it lands as it was thrown.</summary>
    public bool KeepsTurn
    {
        get => keepsTurn;
        set
        {
            keepsTurn = value;
            fit = false;
        }
    }

    /// <summary>0 stays where it falls, 1 comes back as fast as it came.</summary>
    public float Bounce
    {
        get => bounce;
        set
        {
            bounce = value;
            Tune();
        }
    }

    public float Friction
    {
        get => friction;
        set
        {
            friction = value;
            Tune();
        }
    }

    /// <summary>In the object's own space; unless set, the middle of its colliders.</summary>
    public Vector3 CenterOfMass
    {
        get => centerOfMass ?? (Rigid is null ? default : middle / Transform.Scale);
        set
        {
            if (!Geometry.IsPossible(value)) return;
            centerOfMass = value;
            fit = false;
        }
    }

    public Vector3 Velocity
    {
        get => Rigid is { } body ? body.Velocity.ToNumerics() : velocity;
        set
        {
            if (!Geometry.IsPossible(value)) return;
            if (Rigid is not { } body)
            {
                velocity = value;
                return;
            }
            body.Velocity = value.ToJitter();
            if (value != default) WakeUp();
        }
    }

    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => Rigid is { } body ? body.AngularVelocity.ToNumerics() : angularVelocity;
        set
        {
            if (!Geometry.IsPossible(value)) return;
            if (Rigid is not { } body)
            {
                angularVelocity = value;
                return;
            }
            body.AngularVelocity = value.ToJitter();
            if (value != default) WakeUp();
        }
    }

    public bool Sleeping => asleep || Rigid is { IsActive: false };

    public void Sleep()
    {
        asleep = true;
        velocity = angularVelocity = default;
        if (Rigid is not { } body) return;
        body.Velocity = body.AngularVelocity = default;
        Tune();
    }

    public void WakeUp()
    {
        asleep = false;
        Rigid?.SetActivationState(true);
        Tune();
    }

    /// <summary>A force in newtons for the next physics step; call it in every step for as long as it acts.</summary>
    public void Push(Vector3 force, Vector3? at = null) => Impulse(force * Time.FixedDelta, at);

    public void Impulse(Vector3 impulse, Vector3? at = null)
    {
        if (kinematic || !Geometry.IsPossible(impulse) || !Geometry.IsPossible(at ?? default)) return;
        if (Rigid is not { } body)
        {
            velocity += impulse / mass;
            return;
        }
        WakeUp();
        if (at is { } point) body.ApplyImpulse(impulse.ToJitter(), point.ToJitter());
        else body.ApplyImpulse(impulse.ToJitter());
    }

    /// <summary>An impulse that lets a sleeping body sleep.</summary>
    internal void Support(Vector3 impulse, Vector3 at) => Rigid?.ApplyImpulse(impulse.ToJitter(), at.ToJitter(), false);

    /// <summary>How fast a point of the body moves.</summary>
    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - Middle);

    public void ChangeVelocity(Vector3 change) => Velocity += change;

    /// <summary>
    /// Pushes away from a point for one physics step, weaker towards the radius. The upward shift lowers the point from which it
    /// pushes, so that things fly up.
    /// </summary>
    public void Explode(float force, Vector3 centre, float radius, float upward = 0)
    {
        var bounds = Bounds.None;
        foreach (var collider in Object.AllBelow<Collider>())
            if (collider.Body == this) bounds = bounds.With(collider.Bounds);
        var nearest = bounds.Empty ? Transform.Position : bounds.Closest(centre);
        var strength = 1 - Vector3.Distance(nearest, centre) / radius;
        if (!(strength > 0)) return;
        var way = Middle - (centre - new Vector3(0, upward, 0));
        if (way.LengthSquared() < 1e-8f) way = Vector3.UnitY;
        Push(Vector3.Normalize(way) * force * strength);
    }

    static float Within(float value, float least, float most) => value >= least ? MathF.Min(value, most) : least;

    /// <summary>The centre of mass in the world.</summary>
    Vector3 Middle => Rigid is { } body ? body.Position.ToNumerics() : Transform.Position;

    private protected override void Join() => Bodies.Add(this);

    private protected override void Leave()
    {
        Bodies.Remove(this);
        Drop();
    }
}
