using System.Diagnostics;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The block world of one battle: its cells, their light and physics kinds, the objects that draw them, and the map items.</summary>
public sealed partial class WorldCubes : Component
{
    /// <summary>The size in cells of a chunk object along x and z; it is as high as the world.</summary>
    public const int blockSize = 16;

    public const byte maxWaterLevel = 7;

    /// <summary>Tiles of the blocks whose top, sides and bottom differ.</summary>
    public static readonly int[,] cubesSidesTex = { { 0, 0, 0 }, { 1, 2, 3 }, { 15, 16, 15 }, { 36, 37, 21 }, { 36, 38, 3 } };

    /// <summary>The corners of each atlas tile: lower left, upper left, upper right, lower right.</summary>
    public static readonly Vector2[,] cubesTexUV = TileCorners();

    public CubeGrid _cubegrid { get; private set; } = new(0, 0, 0);

    public int sizeX, sizeY, sizeZ;
    public CubeDrawTypes[] cubesDrawTypes = [];
    public CubePhys[] cubePhys = [];

    /// <summary>The physics kind of every cell as the map and its items give it.</summary>
    public CubePhys[,,] cubes = new CubePhys[0, 0, 0];

    public CubeTypesGrid cubeTypes => new(_cubegrid);
    public CubeDataGrid cubeData => new(_cubegrid);
    public CubeWaterGrid waterLevel => new(_cubegrid);

    public int nBlocksX => sizeX / blockSize;
    public int nBlocksZ => sizeZ / blockSize;

    BlockScript?[,] blocks = new BlockScript?[0, 0];

    protected override void OnCreate() => MakeItemTables();

    /// <summary>A world is large: nothing may hold on to it after its battle.</summary>
    protected override void OnDestroy()
    {
        if (BlockWorld.WCS == this) BlockWorld.WCS = null;
        Fog.On = false;
    }

    /// <summary>Reads a map and makes it ready: physics kinds, light, and the objects that draw it. Fails on a damaged one.</summary>
    public void LoadWorld(byte[] bytes)
    {
        _LoadWorld(bytes, skipItems: false);
        Move();
        CalcPhys();
        CalculateLight();
        RedrawWorld();
        (Fog.On, Fog.Color, Fog.Density) = (true, Sky.Horizon, Sky.FogDensity);
    }

    /// <summary>Only the blocks and their light, without the map's items.</summary>
    public void LoadWorldCubes(byte[] bytes)
    {
        _LoadWorld(bytes, skipItems: true);
        CalcPhys();
        CalculateLight();
        RedrawWorld();
    }

    /// <summary>Only what it is to move through the cells; items are those that stand below this object already.</summary>
    public void LoadWorldPhys(byte[] bytes)
    {
        _LoadWorld(bytes, skipItems: true);
        gameItems.AddRange(Object.AllBelow<ItemPropsScript>());
        Move();
        PourWaterDown();
        CalcPhys();
    }

    public bool IsInWorld(int x, int y, int z) => (uint)x < (uint)sizeX && (uint)y < (uint)sizeY && (uint)z < (uint)sizeZ;

    void Init(int sizeX, int sizeY, int sizeZ)
    {
        if (sizeX == 0 || sizeY == 0 || sizeZ == 0) throw new InvalidDataException($"The map has no size: {sizeX} x {sizeY} x {sizeZ}.");
        Log.Info($"Init: {sizeX} {sizeY} {sizeZ}");
        foreach (var block in blocks) block?.Object.DestroyNow();
        (this.sizeX, this.sizeY, this.sizeZ) = (sizeX, sizeY, sizeZ);
        MakeItemTables();
        MakeTypeTables();
        _cubegrid = new CubeGrid(sizeX, sizeY, sizeZ);
        cubes = new CubePhys[sizeX, sizeY, sizeZ];
        blocks = new BlockScript?[nBlocksX, nBlocksZ];
        MakeLight();
    }

    /// <summary>How a type is drawn and what it is to walk on follow from its number alone.</summary>
    void MakeTypeTables()
    {
        cubesDrawTypes = new CubeDrawTypes[CubeGrid.MostTypes];
        cubePhys = new CubePhys[CubeGrid.MostTypes];
        for (var type = 0; type < CubeGrid.MostTypes; type++)
            (cubesDrawTypes[type], cubePhys[type]) = type switch
            {
                BlockType.Water => (CubeDrawTypes.water, CubePhys.water),
                BlockType.Lava => (CubeDrawTypes.lava, CubePhys.lava),
                BlockType.Embers => (CubeDrawTypes.solid, CubePhys.lava),
                >= 64 and <= 74 => (CubeDrawTypes.transparent, CubePhys.solid),
                (>= 1 and <= 95) or (>= 130 and <= 153) => (CubeDrawTypes.solid, CubePhys.solid),
                _ => (CubeDrawTypes.none, CubePhys.air),
            };
    }

    /// <summary>A block that fills its cell and lets no light through.</summary>
    bool IsFullSolid(int x, int y, int z) => cubesDrawTypes[_cubegrid.get(x, y, z, out var shape)] == CubeDrawTypes.solid && shape == 0;

    public void RedrawWorld()
    {
        var watch = Stopwatch.StartNew();
        var unknown = 0;
        for (var x = 0; x < nBlocksX; x++)
            for (var z = 0; z < nBlocksZ; z++)
            {
                blocks[x, z]?.Object.DestroyNow();
                blocks[x, z] = null;
                if (IsEmptyColumn(x * blockSize, z * blockSize)) continue;
                var block = new BlockScript();
                var column = new SceneObject("chunk") { Layer = Layers.World, Parts = { block } };
                column.Transform.LocalPosition = new Vector3(x * blockSize, 0, z * blockSize);
                Object.Add(column);
                block.RefreshMeshes(this);
                block.RecountLight(this);
                blocks[x, z] = block;
                unknown += block.UnknownCells;
            }
        ShowDepths();
        if (unknown > 0) Log.Warning($"{unknown} blocks of the map have a type or a shape that does not exist; they are left out.");
        Log.Info($"Delta time: {watch.ElapsedMilliseconds}");
    }

    bool IsEmptyColumn(int startX, int startZ)
    {
        for (var y = 0; y < sizeY; y++)
        {
            if (!_cubegrid.HasChunk(startX, y, startZ)) continue;
            for (var z = startZ; z < startZ + blockSize; z++)
                for (var x = startX; x < startX + blockSize; x++)
                    if (_cubegrid.get(x, y, z) != 0) return false;
        }
        return true;
    }

    static Vector2[,] TileCorners()
    {
        const int side = 8;
        const float step = 1f / side;
        var corners = new Vector2[side * side, 4];
        for (var tile = 0; tile < side * side; tile++)
        {
            var (left, top) = (tile % side * step, 1 - tile / side * step);
            corners[tile, 0] = new Vector2(left, top - step);
            corners[tile, 1] = new Vector2(left, top);
            corners[tile, 2] = new Vector2(left + step, top);
            corners[tile, 3] = new Vector2(left + step, top - step);
        }
        return corners;
    }
}
