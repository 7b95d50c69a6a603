using System.Numerics;

namespace Vantor.Game;

/// <summary>
/// A corner of a shape around the centre of its cell; u and v count from the upper left corner of the tile, an eighth of an atlas each.
/// </summary>
public readonly record struct ShapeVertex(float X, float Y, float Z, float U, float V)
{
    public Vector3 Point => new(X, Y, Z);

    /// <summary>A quarter turn that takes +z to +x.</summary>
    public ShapeVertex Turned() => this with { X = Z, Z = 0 - X };
}
