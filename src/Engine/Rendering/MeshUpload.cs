using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>A mesh on the graphics card. It leaves it when nothing in the game holds the mesh any more.</summary>
sealed class MeshUpload
{
    const int MostIndexed = ushort.MaxValue + 1;

    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Point;
        public Color32 Normal;           // -1 to 1 as 0 to 255
        public Vector2 Place;
    }

    static readonly ConditionalWeakTable<Mesh, MeshUpload> uploads = [];
    static readonly ConcurrentQueue<(uint Array, uint[] Buffers)> unused = new();

    uint array, shape, colors, indexes;
    int shapeVersion = -1, colorVersion = -1;
    int count;                           // number of indexes, or of corners where there are none
    int corners;                         // number of corners in the buffers
    int[]? expanded;                     // the vertex behind each corner, where an index of 16 bits cannot reach all

    ~MeshUpload() => Drop();

    public static MeshUpload Of(Mesh mesh)
    {
        var upload = uploads.GetOrCreateValue(mesh);
        if (upload.shapeVersion != mesh.ShapeVersion) upload.LoadShape(mesh);
        if (upload.colorVersion != mesh.ColorVersion) upload.LoadColors(mesh);
        return upload;
    }

    public unsafe void Draw()
    {
        if (count == 0) return;
        Rlgl.EnableVertexArray(array);
        if (indexes != 0) Rlgl.DrawVertexArrayElements(0, count, null);
        else Rlgl.DrawVertexArray(0, count);
    }

    unsafe void LoadShape(Mesh mesh)
    {
        Drop();
        shapeVersion = mesh.ShapeVersion;
        colorVersion = -1;
        var triangles = mesh.UsedTriangles;
        count = triangles.Length;
        if (count == 0) return;

        var vertices = 0;
        foreach (var index in triangles) vertices = Math.Max(vertices, index + 1);
        expanded = vertices > MostIndexed ? triangles.ToArray() : null;
        corners = expanded?.Length ?? vertices;
        var shapes = new Corner[corners];
        for (var i = 0; i < corners; i++) shapes[i] = CornerOf(mesh, expanded?[i] ?? i);

        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Corner* data = shapes) shape = Rlgl.LoadVertexBuffer(data, corners * sizeof(Corner), false);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Corner), 0);
        Rlgl.SetVertexAttribute(1, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Corner), 12);
        Rlgl.SetVertexAttribute(2, 2, Rlgl.FLOAT, false, sizeof(Corner), 16);
        colors = Rlgl.LoadVertexBuffer(null, corners * sizeof(Color32), true);
        Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Color32), 0);
        for (uint i = 0; i < 4; i++) Rlgl.EnableVertexAttribute(i);
        if (expanded is null) LoadIndexes(triangles);
        Rlgl.DisableVertexArray();
    }

    unsafe void LoadIndexes(ReadOnlySpan<int> triangles)
    {
        var small = new ushort[triangles.Length];
        for (var i = 0; i < small.Length; i++) small[i] = (ushort)triangles[i];
        fixed (ushort* data = small) indexes = Rlgl.LoadVertexBufferElement(data, small.Length * sizeof(ushort), false);
    }

    unsafe void LoadColors(Mesh mesh)
    {
        colorVersion = mesh.ColorVersion;
        if (count == 0) return;
        var given = mesh.Colors;
        var all = new Color32[corners];
        for (var i = 0; i < corners; i++)
        {
            var vertex = expanded?[i] ?? i;
            all[i] = vertex < given.Length ? given[vertex] : new Color32(255, 255, 255);
        }
        fixed (Color32* data = all) Rlgl.UpdateVertexBuffer(colors, data, corners * sizeof(Color32), 0);
    }

    static Corner CornerOf(Mesh mesh, int vertex)
    {
        var normal = vertex < mesh.Normals.Length ? mesh.Normals[vertex] : Vector3.UnitY;
        return new Corner
        {
            Point = mesh.Vertices[vertex],
            Normal = new Color(normal.X / 2 + 0.5f, normal.Y / 2 + 0.5f, normal.Z / 2 + 0.5f),
            Place = vertex < mesh.Uvs.Length ? mesh.Uvs[vertex] : Vector2.Zero,
        };
    }

    void Drop()
    {
        if (array == 0) return;
        unused.Enqueue((array, indexes == 0 ? [shape, colors] : [shape, colors, indexes]));
        array = shape = colors = indexes = 0;
    }

    /// <summary>Frees what the collector found; only the thread that draws may talk to the card.</summary>
    public static void FreeUnused()
    {
        while (unused.TryDequeue(out var old))
        {
            Rlgl.UnloadVertexArray(old.Array);
            foreach (var buffer in old.Buffers) Rlgl.UnloadVertexBuffer(buffer);
        }
    }
}
