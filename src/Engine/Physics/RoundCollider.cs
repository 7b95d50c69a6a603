using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantor.Engine;

/// <summary>Everything within a radius of a line or a point.</summary>
public abstract class RoundCollider : Collider
{
    private protected Vector3 top, bottom;
    private protected float reach;
    private protected Quaternion turn = Quaternion.Identity;

    float radius = 0.5f;

    private protected RoundCollider() { }

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Reshape();
        }
    }

    private protected virtual Quaternion Turn => Transform.Rotation;

    /// <summary>Sets the line's ends and the radius in the world.</summary>
    private protected abstract void Measure();

    private protected sealed override Bounds Settle()
    {
        turn = Turn;
        Measure();
        return new Bounds(Vector3.Min(top, bottom), Vector3.Max(top, bottom)).Grown(reach);
    }

    internal sealed override Convex Solid => new(bottom, top, reach);

    internal sealed override (Vector3 Middle, Quaternion Turn) Pose => ((bottom + top) / 2, turn);

    internal sealed override RigidBodyShape MakeShape()
    {
        var (length, thick) = (Vector3.Distance(bottom, top), Math.Max(reach, Fixture.Thinnest));
        return length > 0 ? new CapsuleShape(thick, length) : new SphereShape(thick);
    }

    internal sealed override Vector3 Nearest(Vector3 point)
    {
        var on = Geometry.OnSegment(point, bottom, top);
        var way = point - on;
        var distance = way.Length();
        return distance <= reach ? point : on + way * (reach / distance);
    }

    internal sealed override bool Meets(Vector3 from, Vector3 direction, float length, out float distance, out Vector3 normal) =>
        Geometry.RayMeetsCapsule(from, direction, bottom, top, reach, out distance, out normal) && distance <= length;

    internal sealed override void AddTo(Surroundings surroundings, in Bounds box) => surroundings.Add(bottom, top, reach, this);
}
