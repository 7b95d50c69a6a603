using System.Numerics;

namespace Vantor.Engine;

/// <summary>Solid from its front, the side that the normal points to.</summary>
readonly struct Triangle
{
    public readonly Vector3 A, B, C, Normal;

    public Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        (A, B, C) = (a, b, c);
        var across = Vector3.Cross(b - a, c - a);
        var length = across.Length();
        Normal = length > 0 ? across / length : default;
    }

    /// <summary>A line or a point, such as the unused tail of a buffer makes.</summary>
    public bool Flat => Normal == default;

    public Bounds Bounds => new(Vector3.Min(Vector3.Min(A, B), C), Vector3.Max(Vector3.Max(A, B), C));

    /// <summary>The triangle after a transform; a mirroring one turns its corners so that the front stays outside.</summary>
    public Triangle Moved(in Matrix4x4 by, bool mirrored)
    {
        Vector3 a = Vector3.Transform(A, by), b = Vector3.Transform(B, by), c = Vector3.Transform(C, by);
        return mirrored ? new Triangle(a, c, b) : new Triangle(a, b, c);
    }
}
