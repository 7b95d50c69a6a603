using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class BlockScript
{
    const int Columns = 4, VerticesPerFace = 4;

    /// <summary>The surface of the column's water: its upper corners sink with the level of the water around them.</summary>
    static Mesh? WaterMesh(WorldCubes world, Vector3 origin, List<(int X, int Y, int Z)> cells)
    {
        var (vertices, normals, uvs, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>(), new List<int>());
        Span<float> depths = stackalloc float[Columns];
        foreach (var (x, y, z) in cells)
        {
            var depthsKnown = false;
            for (var side = 0; side < GeomInfo.Inner; side++)
            {
                if (!HasWaterFace(world, x, y, z, side)) continue;
                if (!depthsKnown) CornerDepths(world, x, y, z, depths);
                depthsKnown = true;
                AddWaterFace(new Vector3(x, y, z) - origin, BlockShapes.Get(BlockShapes.Cube).parts[side], depths);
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
        if (neighbor == BlockType.Water) return false;
        if (world.cubesDrawTypes[neighbor] != CubeDrawTypes.solid) return true;
        // Half blocks on the bed would show as stripes if the water had faces towards them below its surface.
        return shape != 0 && dy >= 0 && !IsWater(world, x, y + 1, z);
    }

    /// <summary>How far the surface lies below the top of the cell at each upright edge: the mean level of the water that meets there.</summary>
    static void CornerDepths(WorldCubes world, int x, int y, int z, Span<float> depths)
    {
        const int full = WorldCubes.maxWaterLevel;
        Span<int> sums = stackalloc int[Columns], counts = stackalloc int[Columns];
        sums.Fill(world.waterLevel[x, y, z]);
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
