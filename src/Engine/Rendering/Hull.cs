using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>
/// The shape behind an outline: corners that meet in a point are one corner here and move outwards together, where those of the
/// faces themselves would part.
/// </summary>
sealed class Hull
{
    static readonly ConditionalWeakTable<Mesh, Hull> known = [];

    readonly Mesh shape = new() { Name = "hull" };
    int madeFrom = -1;

    public static Mesh Of(Mesh mesh)
    {
        var hull = known.GetOrCreateValue(mesh);
        if (hull.madeFrom != mesh.ShapeVersion) hull.Make(mesh);
        return hull.shape;
    }

    void Make(Mesh mesh)
    {
        madeFrom = mesh.ShapeVersion;
        var corners = new Dictionary<Vector3, int>();
        var triangles = new int[mesh.Triangles.Length];
        for (var i = 0; i < triangles.Length; i++)
        {
            var point = mesh.Vertices[mesh.Triangles[i]];
            if (!corners.TryGetValue(point, out triangles[i])) corners[point] = triangles[i] = corners.Count;
        }
        shape.Vertices = [.. corners.Keys];
        shape.Triangles = triangles;
        shape.Normals = Outward(shape.Vertices, triangles);
    }

    /// <summary>Each triangle counts by its angle: a side pushes its corners alike, however large it is and however it is cut.</summary>
    static Vector3[] Outward(Vector3[] points, int[] triangles)
    {
        var sums = new Vector3[points.Length];
        for (var i = 0; i < triangles.Length; i++)
        {
            var first = i - i % 3;
            if (first + 2 >= triangles.Length) break;
            var corner = points[triangles[i]];
            var next = Vector3.Normalize(points[triangles[first + (i + 1) % 3]] - corner);
            var last = Vector3.Normalize(points[triangles[first + (i + 2) % 3]] - corner);
            var normal = Vector3.Cross(next, last);
            if (normal.LengthSquared() > 0) sums[triangles[i]] += Vector3.Normalize(normal) * MathF.Acos(Math.Clamp(Vector3.Dot(next, last), -1, 1));
        }
        return [.. sums.Select(static sum => sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : sum)];
    }
}
