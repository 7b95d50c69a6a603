using System.IO.Compression;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>A small world from cells or from the bytes of a map file, with items of the kinds that maps use.</summary>
static class TestWorld
{
    public const int Lamp = 5, Ladder = 6, Area = 110, Switch = 7, Wire = 116;

    /// <summary>A block with tiles of their own for its top, sides and bottom.</summary>
    public const int Turf = 30;

    public static void Prepare()
    {
        Runtime.Start(headless: true);
        var items = new Template?[120];
        items[Lamp] = Item(new ItemPropsScript { lightColor = new Color(1, 0.5f, 0) });
        items[Ladder] = Item(new ItemPropsScript { phys = CubePhys.ledder });
        items[Area] = Item(new ItemPropsScript(), new ActionAreaScript());
        items[Switch] = Item(new ItemPropsScript(), new TriggerScript());
        items[Wire] = Item(new WireScript());
        BlockWorld.ASS = new BlockAssets
        {
            cubesMat = [new(MaterialKind.Lit), new(MaterialKind.Transparent), new(MaterialKind.Lit)],
            waterAnimMat = new(MaterialKind.Water),
            lavaMat = new(MaterialKind.Unlit),
            blockTypes = Types(),
            skies = [new Sky(Color.White, 1, Color.White, 0)],
            gameItemsGO = items,
        };
    }

    static Template Item(params Component[] parts)
    {
        var item = new SceneObject("item");
        foreach (var part in parts) item.Add(part);
        return new Template(item);
    }

    static BlockType[] Types()
    {
        var types = new BlockType[300];
        Array.Fill(types, BlockType.None);
        for (var type = 1; type < 155; type++) types[type] = new BlockType(BlockType.Cube, type % 64, type is >= 64 and <= 74 ? 1 : 0);
        types[Turf] = new BlockType(BlockType.Cube, -1, 0);
        types[BlockType.Lava] = new BlockType(BlockType.Cube, 0, BlockType.LavaAtlas);
        types[155 + Lamp] = new BlockType(BlockType.Item, Lamp, -1);
        types[276] = new BlockType(BlockType.Item, 276 - 155, -1);
        types[155 + Switch] = new BlockType(BlockType.Item, Switch, -1);
        return types;
    }

    public static WorldCubes Load(byte[] map)
    {
        Prepare();
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        BlockWorld.WCS = world;
        Scenes.Add(world.Object);
        world.LoadWorld(map);
        return world;
    }

    public static WorldCubes Load(int sizeX, int sizeY, int sizeZ, Action<CubeGrid> fill, params MapItem[] items)
    {
        var cells = new CubeGrid(sizeX, sizeY, sizeZ);
        fill(cells);
        return Load(MapWriter.Write(sizeX, sizeY, sizeZ, cells, items));
    }

    /// <summary>A map file of any version: cells, then whatever the test writes behind them.</summary>
    public static byte[] File(int version, int size, Action<CubeGrid> fill, Action<BinaryWriter> items)
    {
        var cells = new CubeGrid(size, size, size);
        fill(cells);
        var bytes = new MemoryStream();
        using (var file = new BinaryWriter(new ZLibStream(bytes, CompressionLevel.Fastest)))
        {
            file.Write((ushort)version);
            for (var axis = 0; axis < 3; axis++) file.Write((byte)size);
            if (version >= WorldCubes.SkyboxVersion) file.Write((byte)0);
            cells.save(file);
            items(file);
        }
        return bytes.ToArray();
    }

    /// <summary>The triangles of the world that face one way, by the cell they belong to.</summary>
    public static int FacesTowards(this WorldCubes world, Vector3 normal, (int X, int Y, int Z) cell)
    {
        var found = 0;
        foreach (var renderer in world.Object.AllBelow<MeshRenderer>())
        {
            if (renderer.Mesh is not { } mesh) continue;
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                var corners = mesh.Triangles.AsSpan(i, 3);
                var middle = (mesh.Vertices[corners[0]] + mesh.Vertices[corners[1]] + mesh.Vertices[corners[2]]) / 3 + renderer.Transform.Position;
                var inside = middle - normal * 0.1f - new Vector3(cell.X, cell.Y, cell.Z);
                if (mesh.Normals[corners[0]] == normal && Vector3.Abs(inside) is { X: < 0.5f, Y: < 0.5f, Z: < 0.5f }) found++;
            }
        }
        return found;
    }
}
