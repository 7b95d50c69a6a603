using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantor.Engine;

/// <summary>A shape that can be hit, stood on or, as a trigger, walked into.</summary>
public abstract class Collider : Component
{
    bool trigger;
    Vector3 center;
    [Fresh] internal ColliderProxy? proxy;   // its place among the others while it is switched on
    [Fresh] internal Fixture? fixture;       // what loose bodies bump into
    [Fresh] internal Collider? nextHere;     // another one on the same object
    internal bool travelled;                 // the game has moved it since its start
    [Fresh] Transform? placedBy;             // none when the shape in the world is out of date
    int placedAt;
    internal Bounds worldBounds = Bounds.None;
    [Fresh] Body? body;
    int bodyKnownAt = -1;

    /// <summary>Lets everything through and only tells who is inside. What never moved, as walls and scenery, doesn't count.</summary>
    public bool Trigger
    {
        get => trigger;
        set
        {
            if (trigger == value) return;
            trigger = value;
            if (proxy is null) return;
            Colliders.Remove(this);
            // Those who hear that it has gone may have switched it off, or off and on again.
            if (Running && proxy is null) Colliders.Add(this);
        }
    }

    public Vector3 Center
    {
        get => center;
        set
        {
            center = value;
            Reshape();
        }
    }

    /// <summary>The body that this collider belongs to: on its object or above it.</summary>
    public Body? Body
    {
        get
        {
            if (bodyKnownAt == Bodies.Changes && Running) return body;
            bodyKnownAt = Bodies.Changes;
            return body = Object.GetAbove<Body>();
        }
    }

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            Place();
            return worldBounds;
        }
    }

    /// <summary>The collider has a shape, at a place that the simulation can work with.</summary>
    internal bool IsPossible => Bounds is var box && Geometry.IsPossible(box.Min) && Geometry.IsPossible(box.Max);

    /// <summary>The nearest point of the collider; a point inside is its own answer.</summary>
    public Vector3 ClosestPoint(Vector3 point)
    {
        Place();
        return Nearest(point);
    }

    /// <summary>Asks this collider alone, whatever its layer.</summary>
    public bool Ray(Vector3 from, Vector3 direction, out Hit hit, float length = float.MaxValue)
    {
        hit = default;
        if (!Physics.Aim(ref direction)) return false;
        Place();
        if (!Meets(from, direction, length, out var distance, out var normal)) return false;
        hit = new Hit(from + direction * distance, normal, distance, this);
        return true;
    }

    /// <summary>Moves by itself, by forces or by the game's hand; only such things set off a trigger.</summary>
    internal virtual bool Lively => travelled && !trigger || Body is not null;

    /// <summary>The other one hangs on this one's object: nobody runs into himself.</summary>
    internal bool Carries(Collider other)
    {
        for (var at = other.Object; at is not null; at = at.Parent)
            if (at == Object) return true;
        return false;
    }

    internal bool Touches(Collider other)
    {
        Place();
        other.Place();
        return other is MeshCollider ? other.Touches(Solid) : Touches(other.Solid);
    }

    /// <summary>Brings the shape in the world up to date with the transform.</summary>
    internal void Place()
    {
        if (placedBy is not null && placedAt == Transform.Version) return;
        placedBy = Transform;
        placedAt = Transform.Version;
        worldBounds = Settle();
    }

    /// <summary>Works out the shape in the world; returns the box around it.</summary>
    private protected abstract Bounds Settle();

    /// <summary>The shape as a solid one; a mesh is the box around it.</summary>
    internal abstract Convex Solid { get; }

    internal virtual bool Touches(in Convex other) => Solid.Touches(other);

    internal abstract Vector3 Nearest(Vector3 point);

    /// <summary>The first point within the length that a ray meets from outside; its direction has the length 1.</summary>
    internal abstract bool Meets(Vector3 from, Vector3 direction, float length, out float distance, out Vector3 normal);

    /// <summary>Adds what of it stands within a box to the surroundings of somebody who moves.</summary>
    internal abstract void AddTo(Surroundings surroundings, in Bounds box);

    /// <summary>The middle and turn of the shape in the world, once it is placed.</summary>
    internal abstract (Vector3 Middle, Quaternion Turn) Pose { get; }

    /// <summary>The shape for loose bodies, around its middle and in the size it has in the world.</summary>
    internal abstract RigidBodyShape MakeShape();

    private protected void Reshape()
    {
        placedBy = null;
        if (proxy is null) return;
        Colliders.Misplaced(this);
        Bodies.Refit(this);
    }

    private protected override void Join()
    {
        bodyKnownAt = -1;                // a copy hangs elsewhere
        Colliders.Add(this);
    }

    private protected override void Leave() => Colliders.Remove(this);
}
