using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Goes on with the ground and the walls beyond the southern and the northern end of the world: the eye of a battle stands so far behind
/// its figure that it sees there.
/// </summary>
public sealed class WorldEdge : Component
{
    const int Depth = 12;
    const float WallLight = 0.72f;

    /// <summary>What stands in for blocks whose pictures lie in another atlas.</summary>
    const int Usual = Blocks.Grass;

    readonly List<Vector3> corners = [], normals = [];
    readonly List<Vector2> places = [];
    readonly List<Color32> light = [];
    readonly List<int> triangles = [];

    protected override void OnStart()
    {
        if (BlockWorld.WCS is not { sizeZ: > 2 } world || BlockWorld.ASS is not { } assets) return;
        Continue(world, assets.blockTypes, last: 1, beyond: -1);
        Continue(world, assets.blockTypes, last: world.sizeZ - 2, beyond: 1);
        var mesh = new Mesh { Vertices = [.. corners], Normals = [.. normals], Uvs = [.. places], Colors = [.. light], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        Object.Add(new MeshRenderer { Mesh = mesh, Material = assets.cubesMat[0] });
    }

    /// <summary>Each row of cells looks like the one at whose end it begins.</summary>
    void Continue(WorldCubes world, BlockType[] types, int last, int beyond)
    {
        var ground = Enumerable.Range(1, world.sizeX - 2).Min(x => Top(world, x, last));
        for (var row = 1; row <= Depth; row++)
        {
            var z = last + row * beyond;
            for (var x = 1; x < world.sizeX - 1; x++)
                Add(new Vector3(x, ground + 0.5f, z), Vector3.UnitX, Vector3.UnitZ, Tile(x, ground, side: 0), world.SunColour);
            for (var y = ground + 1; y < world.sizeY; y++)
            {
                Add(new Vector3(0.5f, y, z), Vector3.UnitZ, Vector3.UnitY, Tile(0, y, side: 1), world.SunColour * WallLight);
                Add(new Vector3(world.sizeX - 1.5f, y, z), -Vector3.UnitZ, Vector3.UnitY, Tile(world.sizeX - 1, y, side: 1), world.SunColour * WallLight);
            }
        }

        int Tile(int x, int y, int side)
        {
            if (types[world._cubegrid.get(x, y, last)] is not { atlas: 0 } block) block = types[Usual];
            return block.itemId >= 0 ? block.itemId : WorldCubes.cubesSidesTex[-block.itemId, side];
        }
    }

    /// <summary>The uppermost block of the ground; what hangs above the heads does not count.</summary>
    static int Top(WorldCubes world, int x, int z)
    {
        var y = 0;
        while (y < world.sizeY - 1 && world._cubegrid.get(x, y + 1, z) != Blocks.Air) y++;
        return y;
    }

    void Add(Vector3 centre, Vector3 right, Vector3 up, int tile, Vector3 colour)
    {
        var at = corners.Count;
        corners.AddRange([centre - (right + up) / 2, centre - (right - up) / 2, centre + (right + up) / 2, centre + (right - up) / 2]);
        for (var corner = 0; corner < 4; corner++)
        {
            normals.Add(Vector3.Cross(up, right));
            places.Add(WorldCubes.cubesTexUV[tile, corner]);
            light.Add(new Color(colour.X, colour.Y, colour.Z));
        }
        triangles.AddRange([at, at + 1, at + 2, at + 2, at + 3, at]);
    }
}
