using Vantor.Game;

namespace Vantor.Content;

/// <summary>Heights in half blocks that one can walk over everywhere: no place is more than half a block above the one beside it.</summary>
public sealed class Terrain(int size)
{
    const float WalkStep = 0.5f;

    readonly float[,] heights = new float[size, size];

    /// <summary>The height of the ground, counted like the blocks: 16.5 is a half block on the block 16.</summary>
    public float this[int x, int z] => heights[Math.Clamp(x, 0, size - 1), Math.Clamp(z, 0, size - 1)];

    public void Raise(Func<int, int, float> height)
    {
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
                heights[x, z] = height(x, z);
    }

    /// <summary>Heaps up a round hill with a level top; what is higher already stays.</summary>
    public void Heap(int x, int z, float radius, float height, float slope) => Raise((atX, atZ) =>
    {
        var beyond = MathF.Sqrt((atX - x) * (atX - x) + (atZ - z) * (atZ - z)) - radius;
        return Math.Max(heights[atX, atZ], height - Math.Max(0, beyond) * slope);
    });

    /// <summary>Makes a round place level and lets the ground around it run up or down to it.</summary>
    public void Level(int x, int z, float radius, float height)
    {
        var reach = radius * 2;
        for (var atX = Math.Max(0, (int)(x - reach)); atX < Math.Min(size, x + reach); atX++)
            for (var atZ = Math.Max(0, (int)(z - reach)); atZ < Math.Min(size, z + reach); atZ++)
            {
                var distance = MathF.Sqrt((atX - x) * (atX - x) + (atZ - z) * (atZ - z));
                var share = Math.Clamp((reach - distance) / (reach - radius), 0, 1);
                heights[atX, atZ] += (height - heights[atX, atZ]) * share;
            }
    }

    /// <summary>Wears down whatever is too steep, then rounds to half blocks.</summary>
    public void Smooth()
    {
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
                heights[x, z] = Math.Min(heights[x, z], Math.Min(this[x - 1, z], this[x, z - 1]) + WalkStep);
        for (var x = size - 1; x >= 0; x--)
            for (var z = size - 1; z >= 0; z--)
                heights[x, z] = Math.Min(heights[x, z], Math.Min(this[x + 1, z], this[x, z + 1]) + WalkStep);
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
                heights[x, z] = MathF.Floor(heights[x, z] * 2) / 2;
    }

    /// <summary>The uppermost block of a column, a half one included.</summary>
    public int Top(int x, int z) => (int)MathF.Ceiling(this[x, z]);

    public void Build(MapBuilder map, Func<int, int, int> surface, int below)
    {
        for (var x = 0; x < size; x++)
            for (var z = 0; z < size; z++)
            {
                var (top, type) = (Top(x, z), surface(x, z));
                map.Box(x, 0, z, x, top - 3, z, Blocks.Rock);
                map.Box(x, top - 2, z, x, top - 1, z, below);
                map.Set(x, top, z, type, this[x, z] < top ? BlockShapes.LowerSlab : BlockShapes.Cube);
            }
    }
}
