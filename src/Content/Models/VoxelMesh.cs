using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// Gathers the faces of a part. Neighbouring cells of one colour share a face. Where a corner of another face lies within its edge, it
/// has one there too: the card leaves pinholes between edges that end in different places.
/// </summary>
sealed class VoxelMesh(VoxelPart part, float cell)
{
    /// <summary>A rectangle, in cells.</summary>
    /// <param name="Across">From the corner to the next one, counterclockwise as seen from outside.</param>
    /// <param name="Along">From the corner to the last one.</param>
    readonly record struct Face(Vector3 Corner, Vector3 Across, Vector3 Along, Vector3 Normal, Color32 Color)
    {
        public Vector3[] Corners => [Corner, Corner + Across, Corner + Across + Along, Corner + Along];
    }

    readonly List<Face> faces = [];
    readonly List<Vector3> vertices = [], normals = [];
    readonly List<Color32> colors = [];
    readonly List<int> triangles = [];

    /// <summary>All faces that look along one axis.</summary>
    public void AddSides(int axis, int outward)
    {
        int across = (axis + 1) % 3, along = (axis + 2) % 3;
        int depth = part.Cells.GetLength(axis), width = part.Cells.GetLength(across), height = part.Cells.GetLength(along);
        for (var slice = 0; slice < depth; slice++)
        {
            var seen = new Color32[width, height];
            for (var v = 0; v < height; v++)
                for (var u = 0; u < width; u++)
                    if (Cell(slice + outward, u, v).A == 0) seen[u, v] = Cell(slice, u, v);
            for (var v = 0; v < height; v++)
                for (var u = 0; u < width; u++)
                    if (seen[u, v].A > 0) Take(seen, slice, u, v);
        }

        Color32 Cell(int slice, int u, int v)
        {
            var at = Point(slice, u, v);
            return part.At((int)at.X, (int)at.Y, (int)at.Z);
        }

        Vector3 Point(int slice, int u, int v)
        {
            var point = Vector3.Zero;
            (point[axis], point[across], point[along]) = (slice, u, v);
            return point;
        }

        // The longest row of one colour, and as many like it beside it as there are.
        void Take(Color32[,] seen, int slice, int u, int v)
        {
            var color = seen[u, v];
            int columns = 1, rows = 1;
            while (u + columns < width && seen[u + columns, v] == color) columns++;
            while (v + rows < height && Enumerable.Range(u, columns).All(x => seen[x, v + rows] == color)) rows++;
            for (var y = v; y < v + rows; y++)
                for (var x = u; x < u + columns; x++) seen[x, y] = default;
            Vector3 wide = Point(0, columns, 0), high = Point(0, 0, rows), normal = Point(outward, 0, 0);
            var corner = Point(outward > 0 ? slice + 1 : slice, u, v);
            faces.Add(outward > 0 ? new Face(corner, wide, high, normal, color) : new Face(corner, high, wide, normal, color));
        }
    }

    public Mesh Finish()
    {
        var corners = faces.SelectMany(face => face.Corners).ToHashSet();
        foreach (var face in faces) Add(face, [.. Outline(face).Where(corners.Contains)]);
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Colors = [.. colors], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Every point of the grid on the edges of a face.</summary>
    static IEnumerable<Vector3> Outline(Face face)
    {
        var corners = face.Corners;
        for (var i = 0; i < corners.Length; i++)
        {
            var edge = corners[(i + 1) % corners.Length] - corners[i];
            var length = edge.Length();
            for (var step = 0; step < length; step++) yield return corners[i] + edge / length * step;
        }
    }

    void Add(Face face, List<Vector3> outline)
    {
        var first = vertices.Count;
        foreach (var point in outline)
        {
            vertices.Add((point + part.Corner) * cell);
            normals.Add(face.Normal);
            colors.Add(face.Color);
        }
        // The smallest triangle is cut off first: what is left is never a mere line.
        var left = Enumerable.Range(0, outline.Count).ToList();
        while (left.Count > 2)
        {
            var cut = Enumerable.Range(0, left.Count).Where(at => Area(at) > 0).MinBy(Area);
            foreach (var at in (ReadOnlySpan<int>)[Before(cut), left[cut], After(cut)]) triangles.Add(first + at);
            left.RemoveAt(cut);
        }

        int Before(int at) => left[(at + left.Count - 1) % left.Count];
        int After(int at) => left[(at + 1) % left.Count];
        float Area(int at) => Vector3.Cross(outline[left[at]] - outline[Before(at)], outline[After(at)] - outline[left[at]]).Length();
    }
}
