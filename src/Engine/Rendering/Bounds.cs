using System.Numerics;

namespace Vantor.Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; growing it by a point gives that point.</summary>
    public static readonly Bounds None = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    public bool Empty => Min.X > Max.X;
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public Vector3 Closest(Vector3 point) => Vector3.Clamp(point, Min, Max);
    public bool Contains(Vector3 point) => Closest(point) == point;
    public Bounds Grown(float by) => new(Min - new Vector3(by), Max + new Vector3(by));
    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public bool Touches(in Bounds other) =>
        Min.X <= other.Max.X && Min.Y <= other.Max.Y && Min.Z <= other.Max.Z
        && other.Min.X <= Max.X && other.Min.Y <= Max.Y && other.Min.Z <= Max.Z;

    /// <summary>With both corners multiplied.</summary>
    public Bounds Scaled(Vector3 by) => Empty ? this : None.With(Min * by).With(Max * by);

    /// <summary>The box around this one after a transform.</summary>
    public Bounds Moved(in Matrix4x4 by)
    {
        if (Empty) return this;
        var moved = None;
        for (var number = 0; number < 8; number++)
        {
            var corner = new Vector3((number & 1) == 0 ? Min.X : Max.X, (number & 2) == 0 ? Min.Y : Max.Y, (number & 4) == 0 ? Min.Z : Max.Z);
            moved = moved.With(Vector3.Transform(corner, by));
        }
        return moved;
    }
}
