using System.Numerics;

namespace Vantor.Engine;

/// <summary>A shape that can be hit, stood on or, as a trigger, walked into.</summary>
public abstract class Collider : Component
{
    /// <summary>Lets everything through and only tells who is inside.</summary>
    public bool Trigger { get; set; }

    public Vector3 Center { get; set; }

    /// <summary>The body that this collider belongs to: on its object or above it.</summary>
    public Body? Body => Object.GetAbove<Body>();

    public abstract Bounds Bounds { get; }
    public Vector3 ClosestPoint(Vector3 point) => throw new NotImplementedException();
    public bool Ray(Vector3 from, Vector3 direction, out Hit hit, float length = float.MaxValue) => throw new NotImplementedException();
}
