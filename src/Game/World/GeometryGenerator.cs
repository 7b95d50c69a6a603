using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Builds the meshes of one column of cells after another: lists the cells that show a side, then makes one mesh for each draw
/// kind and atlas.
/// </summary>
public sealed class GeometryGenerator
{
    /// <summary>The cell behind each side: top, bottom, +z, -z, +x, -x.</summary>
    internal static readonly (int X, int Y, int Z)[] neighbors = [(0, 1, 0), (0, -1, 0), (0, 0, 1), (0, 0, -1), (1, 0, 0), (-1, 0, 0)];

    /// <summary>The column of a tile set that each part shows: 0 top, 1 sides, 2 bottom.</summary>
    static readonly int[] sides3 = [0, 2, 1, 1, 1, 1, 0];

    const float TileSide = 0.125f, TilePixel = TileSide / 64;

    readonly record struct Exposed(int X, int Y, int Z, int Type, byte Shape, int Parts);

    readonly List<Exposed> collected = [];
    readonly List<Vector3> vertices = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<int> triangles = [];

    /// <summary>Cells of the last column that have a type or a shape which does not exist.</summary>
    public int UnknownCells { get; private set; }

    /// <summary>The column's cells in which water stands, alone or around a block: it has a surface of its own.</summary>
    public List<(int X, int Y, int Z)> Water { get; } = [];

    /// <summary>Lists the cells of a column that show at least one side.</summary>
    public void collect(WorldCubes world, int startX, int startZ)
    {
        Begin();
        for (var x = startX; x < startX + WorldCubes.blockSize; x++)
            for (var y = 0; y < world.sizeY; y++)
            {
                if (!world._cubegrid.HasChunk(x, y, startZ)) continue;
                for (var z = startZ; z < startZ + WorldCubes.blockSize; z++) Collect(world, x, y, z);
            }
    }

    /// <summary>The same for the cells of a box; what lies outside the world counts as empty.</summary>
    public void CollectBox(WorldCubes world, MapBox box)
    {
        Begin();
        foreach (var (x, y, z) in box.Cells)
            if (world.IsInWorld(x, y, z)) Collect(world, x, y, z);
    }

    void Begin()
    {
        collected.Clear();
        Water.Clear();
        UnknownCells = 0;
    }

    void Collect(WorldCubes world, int x, int y, int z)
    {
        var type = world._cubegrid.get(x, y, z, out var shape);
        if (type == BlockType.Water || BlockScript.IsFlooded(world, x, y, z)) Water.Add((x, y, z));
        if (type is 0 or BlockType.Water) return;
        var isDrawn = world.cubesDrawTypes[type] != CubeDrawTypes.none;
        if (type >= BlockWorld.ASS?.blockTypes.Length || isDrawn && shape >= BlockShapes.Count) UnknownCells++;
        else if (isDrawn && ShownParts(world, x, y, z, type, shape) is not 0 and var parts) collected.Add(new Exposed(x, y, z, type, shape, parts));
    }

    /// <summary>A bit for each part that can be seen. The inner one can where any side leaves room to look in.</summary>
    static int ShownParts(WorldCubes world, int x, int y, int z, int type, byte shape)
    {
        const int inner = 1 << GeomInfo.Inner;
        var shown = 0;
        for (var side = 0; side < neighbors.Length; side++)
        {
            var (dx, dy, dz) = neighbors[side];
            if (!world.IsInWorld(x + dx, y + dy, z + dz)) continue;
            if (!Hides(world, x + dx, y + dy, z + dz, type, out var neighbor))
            {
                shown |= 1 << side | inner;
                continue;
            }
            if (!ShapeContacts.Covers(shape, side, neighbor)) shown |= 1 << side;
            if (ShapeContacts.IsOpen(shape, side, neighbor)) shown |= inner;
        }
        return shown;
    }

    /// <summary>The neighbour hides a side: one can't look through a solid block, nor see where two blocks of one type touch.</summary>
    static bool Hides(WorldCubes world, int x, int y, int z, int type, out byte shape)
    {
        var neighbor = world._cubegrid.get(x, y, z, out shape);
        var drawn = world.cubesDrawTypes[neighbor];
        return drawn != CubeDrawTypes.none && shape < BlockShapes.Count && (neighbor == type || drawn == CubeDrawTypes.solid);
    }

    /// <summary>Builds the listed cells of one draw kind and atlas, relative to the column's corner; none if there are none.</summary>
    public Mesh? RefreshMesh(WorldCubes world, Vector3 origin, CubeDrawTypes drawn, int atlas)
    {
        vertices.Clear();
        normals.Clear();
        uvs.Clear();
        triangles.Clear();
        var blockTypes = BlockWorld.ASS?.blockTypes ?? [];
        foreach (var cell in collected)
            if (blockTypes[cell.Type].atlas == atlas && world.cubesDrawTypes[cell.Type] == drawn)
                AddGeometry(cell, origin, blockTypes[cell.Type]);
        if (triangles.Count == 0) return null;

        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Uvs = [.. uvs], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;
    }

    void AddGeometry(in Exposed cell, Vector3 origin, BlockType block)
    {
        var parts = BlockShapes.Get(cell.Shape).parts;
        var centre = new Vector3(cell.X, cell.Y, cell.Z) - origin;
        for (var part = 0; part < parts.Length; part++)
            if ((cell.Parts & 1 << part) != 0) AddPart(parts[part], part, centre, block);
    }

    void AddPart(GeomPart part, int side, Vector3 centre, BlockType block)
    {
        var first = vertices.Count;
        var partNormals = part.Normals;
        for (var i = 0; i < part.Vertices.Length; i++)
        {
            var vertex = part.Vertices[i];
            vertices.Add(centre + vertex.Point);
            normals.Add(partNormals[i]);
            uvs.Add(block.atlas == BlockType.LavaAtlas ? WholeTexture(vertex) : InTile(block, side, vertex));
        }
        foreach (var index in part.Indexes) triangles.Add(first + index);
    }

    static Vector2 InTile(BlockType block, int side, ShapeVertex vertex)
    {
        var tile = block.itemId >= 0 ? block.itemId : WorldCubes.cubesSidesTex[-block.itemId, sides3[side]];
        return WorldCubes.cubesTexUV[tile, 1] + new Vector2(Inset(vertex.U), -Inset(-vertex.V));
    }

    /// <summary>Keeps half a pixel away from the tile's edge, or the neighbouring tile shines through along the seams.</summary>
    static float Inset(float along) => Math.Clamp(along, TilePixel / 2, TileSide - TilePixel / 2);

    static Vector2 WholeTexture(ShapeVertex vertex) => new(vertex.U / TileSide, 1 + vertex.V / TileSide);
}
