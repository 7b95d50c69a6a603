using System.Numerics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Hilly block ground of about 60,000 triangles, with half blocks on the way up and trunks to run into.</summary>
static class Hills
{
    public const int Size = 104;

    public static MeshCollider Build()
    {
        var vertices = new List<Vector3>();
        var triangles = new List<int>();
        for (var x = 0; x < Size; x++)
            for (var z = 0; z < Size; z++)
            {
                var top = Height(x, z);
                Side(new Vector3(x - 0.5f, top, z - 0.5f), Vector3.UnitZ, Vector3.UnitX);
                Wall(top - Height(x + 1, z), new Vector3(x + 0.5f, top, z - 0.5f), Vector3.UnitZ, true);
                Wall(top - Height(x - 1, z), new Vector3(x - 0.5f, top, z - 0.5f), Vector3.UnitZ, false);
                Wall(top - Height(x, z + 1), new Vector3(x - 0.5f, top, z + 0.5f), Vector3.UnitX, false);
                Wall(top - Height(x, z - 1), new Vector3(x - 0.5f, top, z - 0.5f), Vector3.UnitX, true);
            }
        var ground = new MeshCollider { Mesh = new Mesh { Vertices = [.. vertices], Triangles = [.. triangles] } };
        Scenes.Add(new SceneObject("hills") { Layer = Layers.World, Parts = { ground } });
        return ground;

        void Wall(float depth, Vector3 corner, Vector3 along, bool turned)
        {
            for (; depth > 0; depth--, corner.Y--)
            {
                var down = new Vector3(0, -Math.Min(depth, 1), 0);
                if (turned) Side(corner, along, down);
                else Side(corner, down, along);
            }
        }

        void Side(Vector3 corner, Vector3 a, Vector3 b)
        {
            var first = vertices.Count;
            vertices.AddRange([corner, corner + a, corner + a + b, corner + b]);
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
    }

    public static float Height(int x, int z)
    {
        if (x < 0 || z < 0 || x >= Size || z >= Size) return 0;
        var hill = 4 + 2.5f * MathF.Sin(x * 0.13f) + 2.5f * MathF.Cos(z * 0.11f);
        var trunk = (x * 31 + z * 17) % 23 == 0 ? 3 : 0;
        return MathF.Floor(hill * 2) / 2 + trunk;
    }
}
