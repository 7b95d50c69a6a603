using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// An old town in a gorge. The lower town lies around a canal, the upper town around its church; between them runs a terrace,
/// and stairs and ramps join all three.
/// </summary>
static partial class Town
{
    public const int Size = 128;

    const int Height = 48, Last = Size - 1;

    /// <summary>The blocks one walks on.</summary>
    const int Lower = 16, Terrace = 18, Upper = 20;

    /// <summary>Where the terrace and the upper town begin, seen from the south.</summary>
    const int TerraceZ = 66, UpperZ = 74;

    public static byte[] Build() => Build(BlockContent.Noon, isShut: false);

    /// <summary>For one player: the town shuts its bridges for the night.</summary>
    public static byte[] BuildInEvening() => Build(BlockContent.Evening, isShut: true);

    static byte[] Build(int sky, bool isShut)
    {
        var map = new MapBuilder(Size, Height, Size) { Sky = sky };
        Ground(map);
        Canal(map);
        LowerTown(map);
        Harbour(map);
        Market(map);
        Between(map);
        UpperTown(map);
        UpperEdges(map);
        Church(map);
        Garden(map);
        StreetEnds(map);
        map.Verge(1, 2, Lower, Blocks.MossyBrick);
        map.Verge(Last - 1, Last - 2, Upper, Blocks.MossyBrick);
        map.Cliffs(Lower, 3, seed: 11, highest: Upper);
        Spring(map);
        Things(map);
        if (isShut) ShutBridges(map);
        else Places(map);
        return map.Save();
    }

    static void Ground(MapBuilder map)
    {
        map.Box(0, 0, 0, Last, Lower - 1, Last, Blocks.Rock);
        map.Box(0, Lower, TerraceZ, Last, Terrace - 1, Last, Blocks.StoneBrick);
        map.Box(0, Terrace, UpperZ, Last, Upper - 1, Last, Blocks.StoneBrick);
        map.Pave(0, 0, Last, TerraceZ - 1, Lower, Blocks.Cobblestone, Blocks.Gravel);
        map.Pave(0, TerraceZ, Last, UpperZ - 1, Terrace, Blocks.Grass, Blocks.Grass);
        map.Pave(0, UpperZ, Last, Last, Upper, Blocks.Cobblestone, Blocks.Grass);
    }

    /// <summary>A street of tiles between two kerbs.</summary>
    static void Street(MapBuilder map, int x0, int z0, int x1, int z1, int y)
    {
        map.Floor(x0, z0, x1, z1, y, Blocks.Paving);
        var (kerbX, kerbZ) = x1 - x0 > z1 - z0 ? (0, 1) : (1, 0);
        map.Floor(x0 + kerbX, z0 + kerbZ, x1 - kerbX, z1 - kerbZ, y, Blocks.FloorTiles);
    }

    // ---- the canal ----

    const int CanalSouth = 30, CanalNorth = 35;

    static readonly int[] stairsToWater = [12, 46, 84, 114];

    static void Canal(MapBuilder map)
    {
        map.Box(0, Lower - 1, CanalSouth - 1, Last, Lower, CanalNorth + 1, Blocks.Paving);
        map.Clear(0, Lower - 1, CanalSouth, Last, Lower, CanalNorth);
        map.Floor(0, CanalSouth, Last, CanalNorth, Lower - 2, Blocks.Sand);
        map.Water(0, Lower - 1, CanalSouth, Last, Lower - 1, CanalNorth);

        // It comes and goes through gratings in the rock.
        foreach (var (rock, bars) in new[] { (0, 3), (Last - 2, Last - 3) })
        {
            map.Box(rock, Lower - 1, CanalSouth, rock + 2, Lower, CanalNorth, Blocks.Rock);
            map.Box(bars, Lower - 1, CanalSouth, bars, Lower, CanalNorth, Blocks.Bars);
        }

        // Two stairs down to the water on either side, and three humped bridges high enough to wade under.
        foreach (var x in stairsToWater)
        {
            map.Stairs(x, CanalSouth - 1, x + 1, CanalSouth, Lower - 2, Heading.South, Blocks.StoneBrick);
            map.Stairs(x, CanalNorth, x + 1, CanalNorth + 1, Lower - 2, Heading.North, Blocks.StoneBrick);
        }
        Quay(map, CanalSouth - 1, CanalSouth - 2, Heading.North);
        Quay(map, CanalNorth + 1, CanalNorth + 2, Heading.South);
        Bridge(map, 28, 32, Blocks.DarkPlanks);
        Bridge(map, 60, 67, Blocks.StoneBrick);
        Bridge(map, 95, 99, Blocks.DarkPlanks);
    }

    /// <summary>
    /// A low wall along the water, and kerbs around the heads of the stairs that lead to it. Over a kerb alone people would fall in as they
    /// fight: wading they are half as fast as the others.
    /// </summary>
    static void Quay(MapBuilder map, int z, int before, Heading water)
    {
        for (var x = 3; x <= Last - 3; x++)
            if (map.Get(x, Lower, z) == Blocks.Paving && map.Get(x, Lower + 1, z) == Blocks.Air)
                map.Set(x, Lower + 1, z, Blocks.Paving, BlockShapes.Wall + (int)water);
        foreach (var x in stairsToWater) Kerb(map, x, before, x + 1, before, Lower);
        // Nobody climbs from it onto the rock.
        foreach (var x in new[] { 4, Last - 4 }) map.Cover(x, z, x, z, Lower, Blocks.StoneBrick, 2);
    }

    /// <summary>A kerb over which people step, and no car does: what lies behind has no way out for it.</summary>
    static void Kerb(MapBuilder map, int x0, int z0, int x1, int z1, int floor)
    {
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
                if (map.Get(x, floor + 1, z) == Blocks.Air) map.Set(x, floor + 1, z, Blocks.Paving, BlockShapes.LowerSlab);
    }

    static void Bridge(MapBuilder map, int x0, int x1, int type)
    {
        map.Ramp(x0, CanalSouth - 2, x1, CanalSouth - 1, Lower, Heading.North, type);
        map.Ramp(x0, CanalNorth + 1, x1, CanalNorth + 2, Lower, Heading.South, type);
        map.Floor(x0, CanalSouth, x1, CanalNorth, Lower + 1, type);
        map.Floor(x0, CanalSouth - 1, x0, CanalNorth + 1, Lower + 2, type, BlockShapes.Wall + (int)Heading.West);
        map.Floor(x1, CanalSouth - 1, x1, CanalNorth + 1, Lower + 2, type, BlockShapes.Wall + (int)Heading.East);
    }

    // ---- the way up ----

    /// <summary>The terrace: hedges and benches over the lower town, with five ways up to it and five from it.</summary>
    static void Between(MapBuilder map)
    {
        map.Floor(0, TerraceZ, Last, TerraceZ, Terrace, Blocks.Paving);
        Street(map, 3, TerraceZ + 2, Last - 3, UpperZ - 3, Terrace);

        foreach (var (x0, x1) in new[] { (8, 11), (28, 32), (95, 99), (114, 117) })
            map.Stairs(x0, TerraceZ - 2, x1, TerraceZ - 1, Lower, Heading.North, Blocks.StoneBrick);
        map.Ramp(60, TerraceZ - 4, 67, TerraceZ - 1, Lower, Heading.North, Blocks.Paving);

        foreach (var (x0, x1) in new[] { (18, 22), (46, 50), (78, 82), (106, 110) })
            map.Stairs(x0, UpperZ - 2, x1, UpperZ - 1, Terrace, Heading.North, Blocks.StoneBrick);
        map.Ramp(59, UpperZ - 4, 63, UpperZ - 1, Terrace, Heading.North, Blocks.Paving);

        foreach (var (x0, x1) in new[] { (14, 25), (36, 42), (50, 57), (70, 76), (84, 92), (102, 110) })
            map.Cover(x0, TerraceZ, x1, TerraceZ, Terrace, Blocks.Leaves);
        foreach (var x in new[] { 5, 34, 58, 69, 93, 121 }) map.LampPost(x, TerraceZ + 1, Terrace);
        foreach (var x in new[] { 30, 67, 97 }) map.Cover(x - 1, UpperZ - 1, x + 1, UpperZ - 1, Terrace, Blocks.Planks, 1);
    }

    /// <summary>Breaks the longest streets, which run from rock to rock, into pieces of which one sees the end.</summary>
    static void StreetEnds(MapBuilder map)
    {
        map.Cart(24, 4, Lower);
        map.Cart(42, 7, Lower);
        map.Cart(80, 4, Lower);
        map.Cart(102, 4, Lower);
        map.Cart(13, 70, Terrace);
        map.Cart(36, 68, Terrace);
        map.Cart(70, 70, Terrace);
        map.Cart(86, 68, Terrace);
        map.Cart(30, 83, Upper);
        map.Cart(51, 80, Upper);
        map.Cart(88, 83, Upper);
        map.Cart(30, 113, Upper);
        map.Cart(49, 116, Upper);
        map.Cart(71, 113, Upper);
        map.Cart(95, 116, Upper);
        // The quays, the lanes of the lower town, and the edge of the terrace.
        map.Cover(49, 27, 50, 28, Lower, Blocks.Crate, 2);
        map.Cover(84, 27, 85, 28, Lower, Blocks.Steel, 2);
        map.Cover(33, 37, 34, 39, Lower, Blocks.Hay, 2);
        map.Cover(100, 37, 101, 39, Lower, Blocks.Crate, 2);
        map.Cover(55, 61, 56, 63, Lower, Blocks.Crate, 2);
        map.Cover(88, 61, 89, 63, Lower, Blocks.Hay, 2);
        map.Cover(35, 48, 36, 49, Lower, Blocks.Crate, 2);
        map.Cover(54, 3, 55, 4, Lower, Blocks.Hay, 2);
        map.Cover(56, 10, 57, 10, Lower, Blocks.Crate, 2);
        map.Cover(54, 64, 54, 65, Lower, Blocks.Hay, 2);
        map.Cover(72, TerraceZ, 73, TerraceZ, Terrace, Blocks.Leaves, 2);
        // The edge of the upper town, and the ways around its church.
        map.Cover(70, UpperZ, 70, UpperZ + 4, Upper, Blocks.StoneBrick, 2);
        map.Cover(77, 86, 77, 87, Upper, Blocks.Leaves, 2);
        map.Cover(76, 105, 76, 105, Upper, Blocks.Leaves, 2);
        map.Cover(60, 111, 60, 112, Upper, Blocks.Leaves, 2);
        // From there one looks over the roofs as far as to the southern street.
        map.Cart(59, 82, Upper);
        map.Cover(47, 79, 48, 79, Upper, Blocks.Crate, 2);
        foreach (var (x0, x1) in new[] { (14, 15), (101, 102), (111, 112), (121, 123) }) map.Cover(x0, UpperZ, x1, UpperZ, Upper, Blocks.Leaves, 2);
        // Both sides of the garden.
        map.Cover(62, 118, 63, 119, Upper, Blocks.Hay, 2);
        map.Cover(55, 123, 56, 124, Upper, Blocks.Crate, 2);
        Pedestal(map, 63, 15, Lower);
        Pedestal(map, 63, 50, Lower);
    }

    /// <summary>
    /// Where people appear by day: in the middle of both towns, since from end to end they would search for each other half of the time. Friends
    /// appear around their car.
    /// </summary>
    static void Places(MapBuilder map)
    {
        map.Items(MapItems.Respawn, Lower + 1, (46, 38), (84, 38), (30, 44), (64, 45), (58, 58), (80, 63), (35, 64));
        map.Items(MapItems.Respawn, Upper + 1, (60, 78), (80, 80), (30, 82), (48, 84), (70, 88), (44, 94));
        map.SingleItem(MapItems.SupplyCar, 68, Lower + 1, 49);              // between the ramp, the bridge and the market with its gun
    }

    static void Things(MapBuilder map)
    {
        for (var x = 58; x <= 70; x += 3) map.Item(MapItems.RespawnRed, x, Lower + 1, 6);
        for (var x = 40; x <= 52; x += 3) map.Item(MapItems.RespawnBlue, x, Lower + 1, 60);
        map.Item(MapItems.TransportRespawn, 66, Upper + 1, 82, rotation: 1);
        map.Item(MapItems.MountedGun, 58, Lower + 1, 46, rotation: 2);
        map.Item(MapItems.TransportRespawn, 52, Lower + 1, 8, rotation: 1);
        map.Items(MapItems.DominatingPoint, Lower + 1, (33, 5), (29, 24), (28, 40));
        // The way between them is the western bridge: over the stone one, where the sides meet, nobody would bring a flag home.
        map.Item(MapItems.FlagRed, 45, Lower + 1, 11);
        map.Item(MapItems.FlagBlue, 30, Lower + 1, 45);
        map.PlacedItem(MapItems.BombPlant, 52, Lower + 1, 47);
        map.PlacedItem(MapItems.BombPlant, 30, Lower + 1, 53);
        map.Items(MapItems.Boost, Lower + 1, (68, 45), (19, 38), (79, 15));
        map.Items(MapItems.Boost, Upper + 1, (48, 94), (74, 88), (104, 96));
        map.Items(MapItems.MonsterRespawn, Lower + 1, (20, 48), (112, 26));
        map.Items(MapItems.MonsterRespawn, Upper + 1, (38, 110), (112, 91));
    }
}
