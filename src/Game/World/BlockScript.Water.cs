using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class BlockScript
{
    const int Columns = 4, VerticesPerFace = 4;

    /// <summary>The surface around a block lies this much lower, or it would flicker through treads of the same height.</summary>
    const float BelowTread = 0.004f;

    /// <summary>The surface of the column's water: its upper corners sink with the level of the water around them.</summary>
    static Mesh? WaterMesh(WorldCubes world, Vector3 origin, List<(int X, int Y, int Z)> cells)
    {
        var (vertices, normals, uvs, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>(), new List<int>());
        Span<float> depths = stackalloc float[Columns];
        foreach (var (x, y, z) in cells)
        {
            var depthsKnown = false;
            var isAroundBlock = !IsWater(world, x, y, z);            // there only the surface goes on
            var centre = new Vector3(x, isAroundBlock ? y - BelowTread : y, z) - origin;
            for (var side = 0; side < (isAroundBlock ? 1 : GeomInfo.Inner); side++)
            {
                if (!HasWaterFace(world, x, y, z, side)) continue;
                if (!depthsKnown) CornerDepths(world, x, y, z, depths);
                depthsKnown = true;
                AddWaterFace(centre, BlockShapes.Get(BlockShapes.Cube).parts[side], depths);
            }
        }
        if (triangles.Count == 0) return null;
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Uvs = [.. uvs], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;

        void AddWaterFace(Vector3 centre, GeomPart face, ReadOnlySpan<float> depths)
        {
            var v = vertices.Count;
            for (var i = 0; i < VerticesPerFace; i++)
            {
                var corner = face.Vertices[i].Point;
                var sunk = corner.Y > 0 ? depths[ColumnOf(corner)] : 0;
                vertices.Add(centre + corner - new Vector3(0, sunk, 0));
                normals.Add(face.Normals[i]);
            }
            uvs.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
            triangles.AddRange([v, v + 1, v + 2, v + 2, v + 3, v, v, v + 2, v + 1, v + 2, v, v + 3]);   // seen from both sides
        }
    }

    /// <summary>The upright edges of a cell: 0 (+x, +z), 1 (-x, +z), 2 (-x, -z), 3 (+x, -z).</summary>
    static int ColumnOf(Vector3 corner) => corner.Z > 0 ? corner.X > 0 ? 0 : 1 : corner.X < 0 ? 2 : 3;

    static bool HasWaterFace(WorldCubes world, int x, int y, int z, int side)
    {
        var (dx, dy, dz) = GeometryGenerator.neighbors[side];
        if (!world.IsInWorld(x + dx, y + dy, z + dz)) return false;
        var neighbor = world._cubegrid.get(x + dx, y + dy, z + dz, out var shape);
        if (neighbor == BlockType.Water || IsFlooded(world, x + dx, y + dy, z + dz)) return false;
        return world.cubesDrawTypes[neighbor] != CubeDrawTypes.solid || shape != BlockShapes.Cube;
    }

    /// <summary>Water stands in the room that a block leaves in its cell, as around the steps that lead into a pond.</summary>
    internal static bool IsFlooded(WorldCubes world, int x, int y, int z) => LevelAround(world, x, y, z) > 0;

    /// <summary>How high the water beside or above a block stands around it; 0 if the block fills its cell or the water could run out.</summary>
    static int LevelAround(WorldCubes world, int x, int y, int z)
    {
        var block = world.cubesDrawTypes[world._cubegrid.get(x, y, z, out var shape)];
        if (block != CubeDrawTypes.transparent && (block != CubeDrawTypes.solid || shape == BlockShapes.Cube)) return 0;
        var level = IsWater(world, x, y + 1, z) ? WorldCubes.maxWaterLevel : 0;
        foreach (var (dx, _, dz) in GeometryGenerator.neighbors.AsSpan(2))
        {
            if (!world.IsInWorld(x + dx, y, z + dz)) continue;
            if (world.cubesDrawTypes[world._cubegrid.get(x + dx, y, z + dz)] == CubeDrawTypes.none) return 0;
            level = Math.Max(level, IsWater(world, x + dx, y, z + dz) ? world.waterLevel[x + dx, y, z + dz] : 0);
        }
        return level;
    }

    /// <summary>How far the surface lies below the top of the cell at each upright edge: the mean level of the water that meets there.</summary>
    static void CornerDepths(WorldCubes world, int x, int y, int z, Span<float> depths)
    {
        const int full = WorldCubes.maxWaterLevel;
        Span<int> sums = stackalloc int[Columns], counts = stackalloc int[Columns];
        sums.Fill(IsWater(world, x, y, z) ? world.waterLevel[x, y, z] : LevelAround(world, x, y, z));
        counts.Fill(1);
        for (var dx = -1; dx <= 1; dx++)
            for (var dz = -1; dz <= 1; dz++)
            {
                if (dx == 0 && dz == 0 || !IsWater(world, x + dx, y, z + dz)) continue;
                var level = world.waterLevel[x + dx, y, z + dz];
                if (dx >= 0 && dz >= 0) Meet(0, level, sums, counts);
                if (dx <= 0 && dz >= 0) Meet(1, level, sums, counts);
                if (dx <= 0 && dz <= 0) Meet(2, level, sums, counts);
                if (dx >= 0 && dz <= 0) Meet(3, level, sums, counts);
            }
        var between = IsWater(world, x, y - 1, z) && IsWater(world, x, y + 1, z);
        for (var i = 0; i < Columns; i++) depths[i] = between && counts[i] == 1 ? 0 : 1 - (float)sums[i] / (counts[i] * full);

        // Full water holds its edge at the full level whatever else meets there.
        static void Meet(int column, int level, Span<int> sums, Span<int> counts)
        {
            if (sums[column] == counts[column] * full) return;
            counts[column]++;
            sums[column] = level == full ? counts[column] * full : sums[column] + level;
        }
    }

    static bool IsWater(WorldCubes world, int x, int y, int z) => world.IsInWorld(x, y, z) && world._cubegrid.get(x, y, z) == BlockType.Water;
}
