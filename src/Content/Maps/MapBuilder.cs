using Vantor.Game;

namespace Vantor.Content;

/// <summary>Builds a map from boxes, ramps and items. x runs east, z north; what lies outside the map is left out.</summary>
public sealed class MapBuilder(int sizeX, int sizeY, int sizeZ)
{
    readonly CubeGrid cells = new(sizeX, sizeY, sizeZ);
    readonly Dictionary<(int, int, int), MapItem> items = [];

    public int SizeX => sizeX;
    public int SizeY => sizeY;
    public int SizeZ => sizeZ;

    /// <summary>Everything is built a second time in the other team's colours, turned by half about the middle of the map.</summary>
    public bool Twofold { get; init; }

    /// <summary>Everything is built turned by half about the middle of the map: what is written as its south lies in the north.</summary>
    public bool Turned { get; init; }

    /// <summary>The time of day: the place of a sky in <see cref="BlockContent.Skies"/>.</summary>
    public int Sky { get; init; }

    public int Get(int x, int y, int z) => !IsInside(x, y, z) ? 0 : Turned ? cells.get(sizeX - 1 - x, y, sizeZ - 1 - z) : cells.get(x, y, z);

    /// <summary>The height of the uppermost block of a column.</summary>
    public int TopOf(int x, int z)
    {
        var y = sizeY - 1;
        while (y > 0 && Get(x, y, z) == Blocks.Air) y--;
        return y;
    }

    public void Set(int x, int y, int z, int type, int shape = 0)
    {
        Write(x, y, z, type, shape);
        if (Twofold) Write(sizeX - 1 - x, y, sizeZ - 1 - z, Blocks.OtherTeam(type), HalfTurn(shape));
    }

    void Write(int x, int y, int z, int type, int shape)
    {
        if (!IsInside(x, y, z)) return;
        if (Turned) cells.set(sizeX - 1 - x, y, sizeZ - 1 - z, type, (byte)HalfTurn(shape));
        else cells.set(x, y, z, type, (byte)shape);
    }

    bool IsInside(int x, int y, int z) => (uint)x < (uint)sizeX && (uint)y < (uint)sizeY && (uint)z < (uint)sizeZ;

    static int HalfTurn(int shape) => shape < BlockShapes.Slope ? shape : shape / 4 * 4 + 3 - shape % 4;

    // ---- solids ----

    public void Box(int x0, int y0, int z0, int x1, int y1, int z1, int type, int shape = 0)
    {
        for (var x = Math.Min(x0, x1); x <= Math.Max(x0, x1); x++)
            for (var y = Math.Min(y0, y1); y <= Math.Max(y0, y1); y++)
                for (var z = Math.Min(z0, z1); z <= Math.Max(z0, z1); z++)
                    Set(x, y, z, type, shape);
    }

    /// <summary>One layer: a floor, or the top of a wall.</summary>
    public void Floor(int x0, int z0, int x1, int z1, int y, int type, int shape = 0) => Box(x0, y, z0, x1, y, z1, type, shape);

    /// <summary>The four walls of a box without what is between them.</summary>
    public void Walls(int x0, int y0, int z0, int x1, int y1, int z1, int type)
    {
        Box(x0, y0, z0, x1, y1, z0, type);
        Box(x0, y0, z1, x1, y1, z1, type);
        Box(x0, y0, z0, x0, y1, z1, type);
        Box(x1, y0, z0, x1, y1, z1, type);
    }

    public void Clear(int x0, int y0, int z0, int x1, int y1, int z1) => Box(x0, y0, z0, x1, y1, z1, Blocks.Air);

    /// <summary>Water from one height to another; its uppermost layer may stand lower.</summary>
    public void Water(int x0, int y0, int z0, int x1, int y1, int z1, int level = WorldCubes.maxWaterLevel)
    {
        Box(x0, y0, z0, x1, y1, z1, Blocks.Water, WorldCubes.maxWaterLevel);
        Floor(x0, z0, x1, z1, y1, Blocks.Water, level);
    }

    /// <summary>The outermost cells up to the top of the world: nothing beyond them is drawn or solid.</summary>
    public void Border(int y0, int type) => Walls(0, y0, 0, sizeX - 1, sizeY - 1, sizeZ - 1, type);

    // ---- ways up ----

    /// <summary>
    /// A block high step for each cell of the way; the first stands on the floor whose blocks lie at <paramref name="y"/>.
    /// </summary>
    public void Stairs(int x0, int z0, int x1, int z1, int y, Heading up, int type) =>
        Rise(x0, z0, x1, z1, up, (x, z, step) =>
        {
            Box(x, y, z, x, y + step, z, type);
            Set(x, y + step + 1, z, type, BlockShapes.Stairs + (int)up);
        });

    /// <summary>As <see cref="Stairs"/>, but rising a block over two cells.</summary>
    public void Ramp(int x0, int z0, int x1, int z1, int y, Heading up, int type) =>
        Rise(x0, z0, x1, z1, up, (x, z, step) =>
        {
            Box(x, y, z, x, y + step / 2, z, type);
            Set(x, y + step / 2 + 1, z, type, (step % 2 == 0 ? BlockShapes.LowRamp : BlockShapes.HighRamp) + (int)up);
        });

    static void Rise(int x0, int z0, int x1, int z1, Heading up, Action<int, int, int> build)
    {
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
                build(x, z, up switch { Heading.South => z1 - z, Heading.West => x1 - x, Heading.East => x - x0, _ => z - z0 });
    }

    // ---- items ----

    /// <summary>Puts an item into an air cell; a cell holds one.</summary>
    /// <param name="state">The record that the item itself reads.</param>
    public void Item(int number, int x, int y, int z, int rotation = 0, params byte[] state)
    {
        if (Turned) Add(new MapItem(number, sizeX - 1 - x, y, sizeZ - 1 - z, TurnedItem(rotation), state));
        else Add(new MapItem(number, x, y, z, rotation, state));
        if (Twofold) Add(new MapItem(MapItems.OtherTeam(number), sizeX - 1 - x, y, sizeZ - 1 - z, TurnedItem(rotation), state));
    }

    /// <summary>As <see cref="Item"/>, but a map for two teams holds it once, as the middle of a map that has one.</summary>
    public void SingleItem(int number, int x, int y, int z) => Add(new MapItem(number, x, y, z));

    /// <summary>An item that keeps its own place in its record.</summary>
    public void PlacedItem(int number, int x, int y, int z)
    {
        Add(Placed(x, z));
        if (Twofold) Add(Placed(sizeX - 1 - x, sizeZ - 1 - z));

        MapItem Placed(int atX, int atZ) => new(number, atX, y, atZ, State: [(byte)atX, (byte)y, (byte)atZ]);
    }

    /// <summary>Lets the blocks of a box, the top of a house, vanish while the player is in the room below them.</summary>
    /// <param name="floor">The blocks on which one walks there.</param>
    public void OpenTop(int x0, int y0, int z0, int x1, int y1, int z1, int floor)
    {
        Add(Over(x0, z0, x1, z1));
        if (Twofold) Add(Over(sizeX - 1 - x1, sizeZ - 1 - z1, sizeX - 1 - x0, sizeZ - 1 - z0));

        MapItem Over(int lowX, int lowZ, int highX, int highZ) =>
            new(MapItems.HouseTop, lowX + 1, floor + 1, lowZ + 1, State: [(byte)lowX, (byte)y0, (byte)lowZ, (byte)highX, (byte)y1, (byte)highZ]);
    }

    /// <summary>A box of cells that a switch moves. It is known by a number, stands in the air, and begins closed or switched on.</summary>
    /// <param name="slowness">Of a door: tenths of a second to open, less one.</param>
    /// <param name="way">Of a horizontal door: onto which end it gathers.</param>
    public void Area(AAType type, int id, (int X, int Y, int Z) from, (int X, int Y, int Z) to, int block = 0, bool on = false, int slowness = 9, int way = 0)
    {
        var (low, high) = (Real(from.X, from.Z), Real(to.X, to.Z));
        if (Turned) way ^= 2;
        Item(MapItems.DoorVertical + (int)type, from.X, from.Y, from.Z, 0, (byte)low.X, (byte)from.Y, (byte)low.Z, (byte)high.X, (byte)to.Y, (byte)high.Z,
            (byte)type, (byte)block, on ? (byte)1 : (byte)0, 0, (byte)slowness, (byte)way, 0, (byte)id);
    }

    /// <summary>Sets off what its wires lead to.</summary>
    /// <param name="conditions">1 for stepping on it, 2 for using it.</param>
    public void Trigger(int item, TriggerType type, int id, int x, int y, int z, int conditions)
    {
        var at = Real(x, z);
        Item(item, x, y, z, 0, (byte)at.X, (byte)y, (byte)at.Z, (byte)type, 0, 0, (byte)conditions, 0, (byte)id);
    }

    (int X, int Z) Real(int x, int z) => Turned ? (sizeX - 1 - x, sizeZ - 1 - z) : (x, z);

    public void Items(int number, int y, params ReadOnlySpan<(int X, int Z)> places)
    {
        foreach (var (x, z) in places) Item(number, x, y, z);
    }

    public bool HasItemNear(int x, int z, int distance) =>
        items.Values.Any(item => Math.Abs(item.X - x) <= distance && Math.Abs(item.Z - z) <= distance);

    void Add(MapItem item)
    {
        var place = (item.X, item.Y, item.Z);
        if (!items.TryAdd(place, item)) throw new InvalidOperationException($"Two items stand at {place}.");
        if (cells.get(item.X, item.Y, item.Z) != Blocks.Air)
            throw new InvalidOperationException($"Item {item.Number} stands in a block at {place}.");
    }

    static int TurnedItem(int rotation) => rotation < 4 ? 3 - rotation : rotation;

    public byte[] Save() => MapWriter.Write(sizeX, sizeY, sizeZ, cells, items.Values, Sky);
}
