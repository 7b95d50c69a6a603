using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// Gathers the faces of a part, one for each visible side of a cell. Larger ones would be fewer, but where a corner of one lies within
/// another's edge, the card leaves pinholes.
/// </summary>
sealed class VoxelMesh
{
    readonly List<Vector3> vertices = [], normals = [];
    readonly List<Color32> colors = [];
    readonly List<int> triangles = [];

    /// <summary>All faces that look along one axis.</summary>
    public void AddSides(VoxelPart part, int axis, int outward, float cell)
    {
        int across = (axis + 1) % 3, along = (axis + 2) % 3;
        int depth = part.Cells.GetLength(axis), width = part.Cells.GetLength(across), height = part.Cells.GetLength(along);
        for (var slice = 0; slice < depth; slice++)
            for (var v = 0; v < height; v++)
                for (var u = 0; u < width; u++)
                {
                    var color = Cell(slice, u, v);
                    var isSeen = color.A > 0 && Cell(slice + outward, u, v).A == 0;
                    if (isSeen) AddFace(part, axis, outward, (slice, u, v), color, cell);
                }

        Color32 Cell(int slice, int u, int v)
        {
            Span<int> at = stackalloc int[3];
            (at[axis], at[across], at[along]) = (slice, u, v);
            return part.At(at[0], at[1], at[2]);
        }
    }

    void AddFace(VoxelPart part, int axis, int outward, (int Slice, int U, int V) at, Color32 color, float cell)
    {
        var first = vertices.Count;
        var level = outward > 0 ? at.Slice + 1 : at.Slice;
        var normal = Vector3.Zero;
        normal[axis] = outward;
        foreach (var (u, v) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (1, 1), (0, 1)])
        {
            var point = Vector3.Zero;
            (point[axis], point[(axis + 1) % 3], point[(axis + 2) % 3]) = (level, at.U + u, at.V + v);
            vertices.Add((point + part.Corner) * cell);
            normals.Add(normal);
            colors.Add(color);
        }
        ReadOnlySpan<int> corners = outward > 0 ? [0, 1, 2, 0, 2, 3] : [0, 2, 1, 0, 3, 2];
        foreach (var corner in corners) triangles.Add(first + corner);
    }

    public Mesh Finish()
    {
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Colors = [.. colors], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;
    }
}
