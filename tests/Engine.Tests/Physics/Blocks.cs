using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>Builds the mesh of a block world, two triangles a side. Between blocks that stand together the hidden sides remain.</summary>
sealed class Blocks
{
    readonly List<Vector3> vertices = [];
    readonly List<int> triangles = [];

    /// <summary>A full block around its cell's middle, or a lower one standing on the cell's floor.</summary>
    public Blocks Add(int x, int y, int z, float height = 1) =>
        Box(new Vector3(x - 0.5f, y - 0.5f, z - 0.5f), new Vector3(x + 0.5f, y - 0.5f + height, z + 0.5f));

    public Blocks Floor(int from, int to, int y = 0)
    {
        for (var x = from; x <= to; x++)
            for (var z = from; z <= to; z++)
                Side(new Vector3(x - 0.5f, y + 0.5f, z - 0.5f), Vector3.UnitZ, Vector3.UnitX);
        return this;
    }

    public Blocks Box(Vector3 min, Vector3 max)
    {
        var size = max - min;
        Vector3 x = new(size.X, 0, 0), y = new(0, size.Y, 0), z = new(0, 0, size.Z);
        Side(min + y, z, x);
        Side(min, x, z);
        Side(min, y, x);
        Side(min + z, x, y);
        Side(min, z, y);
        Side(min + x, y, z);
        return this;
    }

    /// <summary>A parallelogram whose front is the side that a x b points to.</summary>
    public Blocks Side(Vector3 corner, Vector3 a, Vector3 b)
    {
        var first = vertices.Count;
        vertices.AddRange([corner, corner + a, corner + a + b, corner + b]);
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        return this;
    }

    public Mesh Mesh() => new() { Vertices = [.. vertices], Triangles = [.. triangles] };

    public MeshCollider Place(int layer = Layers.World)
    {
        var collider = new MeshCollider { Mesh = Mesh() };
        Scenes.Add(new SceneObject("blocks") { Layer = layer, Parts = { collider } });
        return collider;
    }
}
