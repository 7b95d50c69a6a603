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
        shape.RecalculateNormals();
    }
}
