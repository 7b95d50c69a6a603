using System.Numerics;

namespace Vantor.Game;

/// <summary>
/// The faces of a shape that lie in one side of its cell, or those inside it. (b - a) x (c - a) points out of the solid.
/// </summary>
public sealed record GeomPart(int[] Indexes, ShapeVertex[] Vertices)
{
    Vector3[]? normals;

    /// <summary>One for each vertex, from the triangles that use it; all of these lie in one plane.</summary>
    public Vector3[] Normals => normals ??= CalcNormals();

    public GeomPart Turned() => new(Indexes, Array.ConvertAll(Vertices, vertex => vertex.Turned()));

    Vector3[] CalcNormals()
    {
        var result = new Vector3[Vertices.Length];
        for (var i = 0; i < Indexes.Length; i += 3)
        {
            var (a, b, c) = (Indexes[i], Indexes[i + 1], Indexes[i + 2]);
            var normal = Vector3.Cross(Vertices[b].Point - Vertices[a].Point, Vertices[c].Point - Vertices[a].Point);
            result[a] = result[b] = result[c] = Vector3.Normalize(normal);
        }
        return result;
    }
}
