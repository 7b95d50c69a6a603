using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Gathers the faces of a part.</summary>
sealed class VoxelMesh
{
    const float Overlap = 0.01f;         // of a cell: where one face's corner meets another one's edge, the card leaves pinholes

    readonly List<Vector3> vertices = [], normals = [];
    readonly List<Color32> colors = [];
    readonly List<int> triangles = [];

    /// <summary>All faces that look along one axis, slice by slice.</summary>
    public void AddSides(VoxelPart part, int axis, int outward, float cell)
    {
        int across = (axis + 1) % 3, along = (axis + 2) % 3;
        int depth = part.Cells.GetLength(axis), width = part.Cells.GetLength(across), height = part.Cells.GetLength(along);
        var faces = new Color32[width, height];
        for (var slice = 0; slice < depth; slice++)
        {
            for (var v = 0; v < height; v++)
                for (var u = 0; u < width; u++) faces[u, v] = Cell(slice + outward, u, v).A == 0 ? Cell(slice, u, v) : default;
            for (var v = 0; v < height; v++)
                for (var u = 0; u < width; u++)
                {
                    if (faces[u, v].A == 0) continue;
                    var (right, top) = Grow(faces, u, v);
                    AddFace(part, axis, outward, slice, new Vector2(u, v), new Vector2(right, top), faces[u, v], cell);
                    for (var y = v; y < top; y++)
                        for (var x = u; x < right; x++) faces[x, y] = default;
                }
        }

        Color32 Cell(int slice, int u, int v)
        {
            Span<int> at = stackalloc int[3];
            (at[axis], at[across], at[along]) = (slice, u, v);
            return part.At(at[0], at[1], at[2]);
        }
    }

    /// <summary>The far corner of the largest rectangle of one colour that starts here.</summary>
    static (int Right, int Top) Grow(Color32[,] faces, int u, int v)
    {
        int right = u + 1, top = v + 1;
        while (right < faces.GetLength(0) && faces[right, v] == faces[u, v]) right++;
        while (top < faces.GetLength(1) && Same(top)) top++;
        return (right, top);

        bool Same(int row)
        {
            for (var x = u; x < right; x++)
                if (faces[x, row] != faces[u, v]) return false;
            return true;
        }
    }

    void AddFace(VoxelPart part, int axis, int outward, int slice, Vector2 from, Vector2 to, Color32 color, float cell)
    {
        var first = vertices.Count;
        var level = outward > 0 ? slice + 1 : slice;
        (from, to) = (from - new Vector2(Overlap), to + new Vector2(Overlap));
        foreach (var (u, v) in new[] { (from.X, from.Y), (to.X, from.Y), (to.X, to.Y), (from.X, to.Y) })
        {
            var point = Vector3.Zero;
            (point[axis], point[(axis + 1) % 3], point[(axis + 2) % 3]) = (level, u, v);
            vertices.Add((point + part.Corner) * cell);
            var normal = Vector3.Zero;
            normal[axis] = outward;
            normals.Add(normal);
            colors.Add(color);
        }
        triangles.AddRange(outward > 0 ? [first, first + 1, first + 2, first, first + 2, first + 3] : [first, first + 2, first + 1, first, first + 3, first + 2]);
    }

    public Mesh Finish()
    {
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Colors = [.. colors], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;
    }
}
