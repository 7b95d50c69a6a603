using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Vantor.Engine;

/// <summary>A box, a capsule, a ball or a triangle as it stands in the world, in the form in which Jitter compares shapes.</summary>
readonly struct Convex : ISupportMappable
{
    readonly Vector3 middle, x, y, z;    // a box is its middle and half its sides; the others use only the middle
    readonly Vector3 a, b, c;            // a triangle's corners, or a capsule's axis from a to b
    readonly float radius;
    readonly bool box;

    public Convex(Vector3 middle, Vector3 half, Quaternion turn)
    {
        (this.middle, box) = (middle, true);
        x = Vector3.Transform(new Vector3(half.X, 0, 0), turn);
        y = Vector3.Transform(new Vector3(0, half.Y, 0), turn);
        z = Vector3.Transform(new Vector3(0, 0, half.Z), turn);
    }

    public Convex(Vector3 bottom, Vector3 top, float radius)
    {
        (a, b, c, this.radius) = (bottom, top, top, radius);
        middle = (bottom + top) / 2;
    }

    public Convex(in Triangle triangle)
    {
        (a, b, c) = (triangle.A, triangle.B, triangle.C);
        middle = (a + b + c) / 3;
    }

    public Vector3 Middle => middle;

    public Bounds Bounds
    {
        get
        {
            if (!box) return new Bounds(Vector3.Min(Vector3.Min(a, b), c), Vector3.Max(Vector3.Max(a, b), c)).Grown(radius);
            var reach = Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z);
            return new Bounds(middle - reach, middle + reach);
        }
    }

    public bool Touches(in Convex other) =>
        NarrowPhase.Overlap(this, other, JQuaternion.Identity, JQuaternion.Identity, JVector.Zero, JVector.Zero);

    public void SupportMap(in JVector direction, out JVector result) => result = Farthest(direction.ToNumerics()).ToJitter();
    public void GetCenter(out JVector point) => point = middle.ToJitter();

    Vector3 Farthest(Vector3 direction)
    {
        if (box) return middle + Along(x) + Along(y) + Along(z);
        float atA = Vector3.Dot(a, direction), atB = Vector3.Dot(b, direction), atC = Vector3.Dot(c, direction);
        var corner = atA >= atB && atA >= atC ? a : atB >= atC ? b : c;
        var length = direction.Length();
        return radius > 0 && length > 0 ? corner + direction * (radius / length) : corner;

        Vector3 Along(Vector3 side) => Vector3.Dot(side, direction) >= 0 ? side : -side;
    }
}
