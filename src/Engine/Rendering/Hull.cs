using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>
/// The shape behind an outline: corners that meet in a point are one corner here and move outwards together, where those of the
/// faces themselves would part.
/// </summary>
sealed class Hull
{
    const float Near = 0.003f;           // faces overlap a little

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
        var corners = new List<Vector3>();
        var numbers = new int[mesh.Vertices.Length];
        for (var i = 0; i < numbers.Length; i++)
        {
            var point = mesh.Vertices[i];
            numbers[i] = corners.FindIndex(corner => Vector3.DistanceSquared(corner, point) < Near * Near);
            if (numbers[i] >= 0) continue;
            numbers[i] = corners.Count;
            corners.Add(point);
        }
        shape.Vertices = [.. corners];
        shape.Triangles = Array.ConvertAll(mesh.Triangles, vertex => numbers[vertex]);
        shape.RecalculateNormals();
    }
}
