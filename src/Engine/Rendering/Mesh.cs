using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Triangles as plain data. Buffers may be longer than what is used: nothing is trimmed, welded or reordered.
/// (b - a) x (c - a) points out of the solid. Setting a buffer marks the mesh as changed.
/// </summary>
public sealed class Mesh : IAsset
{
    Vector3[] vertices = [], normals = [];
    Vector2[] uvs = [];
    Color32[] colors = [];
    int[] triangles = [];
    bool whole;
    int checkedVersion = -1;

    public string Name { get; set; } = "";
    public Vector3[] Vertices { get => vertices; set { vertices = value; ShapeVersion++; } }
    public Vector3[] Normals { get => normals; set { normals = value; ShapeVersion++; } }
    public Vector2[] Uvs { get => uvs; set { uvs = value; ShapeVersion++; } }

    /// <summary>None means white.</summary>
    public Color32[] Colors { get => colors; set { colors = value; ColorVersion++; } }

    public int[] Triangles { get => triangles; set { triangles = value; ShapeVersion++; } }
    public Bounds Bounds { get; private set; } = Bounds.None;

    /// <summary>Whole triangles, without the tail of zeros that a reused buffer has behind them.</summary>
    internal ReadOnlySpan<int> UsedTriangles
    {
        get
        {
            var end = triangles.Length - triangles.Length % 3;
            while (end > 0 && triangles[end - 1] == 0 && triangles[end - 2] == 0 && triangles[end - 3] == 0) end -= 3;
            return triangles.AsSpan(0, end);
        }
    }

    /// <summary>False if a triangle points beyond the vertices; such a mesh is neither drawn nor hit.</summary>
    internal bool IsWhole
    {
        get
        {
            if (checkedVersion == ShapeVersion) return whole;
            checkedVersion = ShapeVersion;
            whole = true;
            foreach (var index in UsedTriangles) whole &= (uint)index < (uint)vertices.Length;
            if (!whole) Log.Error($"The mesh \"{Name}\" is left out: it has triangles without corners.");
            return whole;
        }
    }

    internal int ShapeVersion { get; private set; }
    internal int ColorVersion { get; private set; }

    public void Clear()
    {
        (vertices, normals, uvs, colors, triangles) = ([], [], [], [], []);
        Bounds = Bounds.None;
        ShapeVersion++;
        ColorVersion++;
    }

    /// <summary>Takes only vertices that a triangle uses: the unused tail of a buffer is zeros.</summary>
    public void RecalculateBounds()
    {
        var bounds = Bounds.None;
        foreach (var index in triangles)
            if ((uint)index < (uint)vertices.Length) bounds = bounds.With(vertices[index]);
        Bounds = bounds;
    }

    /// <summary>Each vertex gets the mean direction of its triangles, larger ones counting more.</summary>
    public void RecalculateNormals()
    {
        var sums = new Vector3[vertices.Length];
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var normal = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }
        for (var i = 0; i < sums.Length; i++)
            if (sums[i].LengthSquared() > 0) sums[i] = Vector3.Normalize(sums[i]);
        Normals = sums;
    }
}
