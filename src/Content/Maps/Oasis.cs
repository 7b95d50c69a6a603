using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// A caravan's resting place in the sand, the same for both sides: a pond under palms in the middle, a bazaar beside it, camps and
/// ruins in the corners.
/// </summary>
static class Oasis
{
    public const int Size = 64;

    const int Height = 32, Ground = 12, Last = Size - 1;
    const float Middle = Last / 2f;

    public static byte[] Build()
    {
        var map = new MapBuilder(Size, Height, Size) { Twofold = true, Sky = BlockContent.Noon };
        Lay(map);
        Pond(map);
        Bazaar(map);
        Camp(map);
        Ruins(map);
        Grove(map);
        SpawnPoints(map);
        return map.Save();
    }

    static void Lay(MapBuilder map)
    {
        map.Box(0, 0, 0, Last, Ground - 1, Last, Blocks.Sandstone);
        for (var x = 0; x <= Last; x++)
            for (var z = 0; z <= Last; z++) map.Set(x, Ground, z, Soil(x, z));
        map.Verge(1, 2, Ground, Blocks.Sandstone);

        // A town wall with a pale band, and buttresses lower than the eyes of the players.
        map.Border(Ground + 1, Blocks.Sandstone);
        map.Walls(0, Ground + 4, 0, Last, Ground + 4, Last, Blocks.Marble);
        for (var at = 5; at < Last; at += 9) map.Box(1, Ground + 1, at, 1, Ground + 6, at + 1, Blocks.Sandstone);
    }

    /// <summary>Green around the water, then sand with the stones of an old square.</summary>
    static int Soil(int x, int z)
    {
        var wet = 21 - Beyond(x, z) + Noise.Hills(x * 0.15f, z * 0.15f, 71) * 8;
        if (wet > 14) return Builders.GrassAt(x, z);
        return Noise.Hills(x * 0.12f, z * 0.12f, 72) > 0.66f ? Blocks.Sandstone : Blocks.Sand;
    }

    /// <summary>Blocks from the middle, fewer along x: the pond is longer than it is wide.</summary>
    static float Beyond(int x, int z)
    {
        var (dx, dz) = ((x - Middle) * 0.72f, z - Middle);
        return MathF.Sqrt(dx * dx + dz * dz);
    }

    /// <summary>The pond. One wades through it, or keeps dry on the way across an island with a statue.</summary>
    static void Pond(MapBuilder map)
    {
        const int shallow = 3;
        for (var x = 0; x <= Last; x++)
            for (var z = 0; z <= Last; z++)
            {
                var beyond = Beyond(x, z);
                if (beyond > 7.5f) continue;
                if (beyond > 6.4f)
                {
                    map.Set(x, Ground, z, Blocks.Sand, BlockShapes.LowerSlab);
                    continue;
                }
                map.Set(x, Ground - 1, z, Blocks.Sand);
                map.Water(x, Ground, z, x, Ground, z, shallow);
            }
        map.Floor(30, 22, 33, 41, Ground, Blocks.Marble);
        map.Floor(28, 29, 35, 34, Ground, Blocks.Marble);
        map.Box(31, Ground + 1, 30, 32, Ground + 2, 33, Blocks.Sandstone);
        map.Box(31, Ground + 3, 31, 32, Ground + 4, 32, Blocks.Marble);
        map.Item(MapItems.Lamp, 31, Ground + 5, 31);
        map.Palm(28, 29, Ground);
    }

    /// <summary>West of the pond: stalls on tiles; its twin lies in the east.</summary>
    static void Bazaar(MapBuilder map)
    {
        map.Floor(2, 26, 19, 37, Ground, Blocks.FloorTiles);
        map.Floor(4, 28, 17, 35, Ground, Blocks.Paving);
        map.Stall(4, 34, 8, 35, Ground, Heading.South, Blocks.RedAwning);
        map.Stall(12, 28, 16, 29, Ground, Heading.North, Blocks.BlueAwning);
        map.Cover(9, 30, 10, 32, Ground, Blocks.Crate, 2);
        map.Cover(10, 33, 10, 33, Ground, Blocks.Crate);
        map.Cover(5, 28, 6, 29, Ground, Blocks.Hay, 2);
        map.Cover(15, 33, 15, 35, Ground, Blocks.Planks, 2);
        map.Cover(19, 30, 19, 31, Ground, Blocks.Sandstone);
        map.Items(MapItems.Awning, Ground + 1, (13, 32), (17, 25));
        map.LampPost(3, 31, Ground);
        map.LampPost(18, 37, Ground);
    }

    /// <summary>The south-west, where the red caravan rests; the blue one's camp lies opposite.</summary>
    static void Camp(MapBuilder map)
    {
        map.Floor(4, 4, 16, 8, Ground, Blocks.RedFloor);
        map.Floor(17, 9, 31, 11, Ground, Blocks.RedFloor);           // where they begin
        map.Cover(4, 11, 9, 11, Ground, Blocks.Sandstone, 2);
        map.Cover(13, 11, 17, 11, Ground, Blocks.Sandstone, 2);
        map.Cover(10, 14, 12, 14, Ground, Blocks.Crate, 2);
        map.Cover(19, 4, 19, 7, Ground, Blocks.Sandstone, 2);
        map.Cover(22, 8, 22, 10, Ground, Blocks.Hay, 2);

        // The tent.
        map.Box(3, Ground + 1, 15, 7, Ground + 2, 20, Blocks.WhitePlaster);
        map.Box(5, Ground + 1, 15, 5, Ground + 2, 15, Blocks.RedAwning);
        map.Roof(3, 15, 7, 20, Ground + 3, Blocks.RedAwning);

        // The well.
        map.Walls(14, Ground + 1, 17, 16, Ground + 1, 19, Blocks.StoneBrick);
        map.Set(15, Ground, 18, Blocks.Water, WorldCubes.maxWaterLevel);
        map.Cover(18, 22, 20, 22, Ground, Blocks.Sandstone, 2);
        map.Cover(9, 23, 10, 23, Ground, Blocks.Hay, 2);
        map.Palm(20, 14, Ground);
        map.Palm(12, 22, Ground);
        map.LampPost(16, 9, Ground);
    }

    /// <summary>The south-east: a temple floor with broken columns, and ramps up to it from three sides.</summary>
    static void Ruins(MapBuilder map)
    {
        const int x0 = 46, z0 = 10, x1 = 57, z1 = 18, floor = Ground + 2;
        map.Box(x0, Ground + 1, z0, x1, floor, z1, Blocks.Sandstone);
        map.Floor(x0 + 1, z0 + 1, x1 - 1, z1 - 1, floor, Blocks.Marble);
        map.Ramp(50, z0 - 4, 53, z0 - 1, Ground, Heading.North, Blocks.Sandstone);
        map.Ramp(x0 - 4, 13, x0 - 1, 15, Ground, Heading.East, Blocks.Sandstone);
        map.Ramp(48, z1 + 1, 50, z1 + 4, Ground, Heading.South, Blocks.Sandstone);
        foreach (var (x, z, height) in new[] { (x0, z0, 4), (x1, z0, 2), (x0, z1, 2), (x1, z1, 4) })
            map.Box(x, floor + 1, z, x, floor + height, z, Blocks.Marble);
        map.Cover(x0 + 3, 13, x0 + 3, 15, floor, Blocks.Sandstone, 2);
        map.Cover(x1 - 3, 12, x1 - 2, 12, floor, Blocks.Marble);
        map.Cover(x1 - 3, z1, x1 - 1, z1, floor, Blocks.Sandstone);

        map.Cover(43, 5, 43, 9, Ground, Blocks.Sandstone, 2);
        map.Cover(57, 5, 60, 5, Ground, Blocks.Sandstone, 2);
        map.Cover(60, 12, 60, 14, Ground, Blocks.Rock, 2);
        map.Cover(41, 19, 43, 19, Ground, Blocks.Sandstone, 2);
        map.Cover(54, 22, 57, 22, Ground, Blocks.Sandstone, 2);
        map.Cover(45, 23, 45, 24, Ground, Blocks.Marble);
        map.Cover(60, 20, 60, 20, Ground, Blocks.Marble, 3);
        map.Palm(60, 8, Ground);
    }

    /// <summary>The ground between camp and ruins, with palms, hedges and boulders.</summary>
    static void Grove(MapBuilder map)
    {
        map.Cover(28, 6, 30, 7, Ground, Blocks.Rock, 2);
        map.Cover(35, 4, 35, 6, Ground, Blocks.Log, 2);
        map.Cover(25, 13, 28, 13, Ground, Blocks.Leaves, 2);
        map.Cover(33, 11, 36, 11, Ground, Blocks.Leaves, 2);
        map.Cover(30, 16, 32, 17, Ground, Blocks.Rock, 2);
        map.Cover(38, 15, 38, 17, Ground, Blocks.Leaves, 2);
        map.Cover(24, 18, 24, 20, Ground, Blocks.Leaves, 2);
        map.Cover(35, 20, 36, 20, Ground, Blocks.Log);
        map.Palm(32, 8, Ground);
        map.Palm(27, 16, Ground);
        map.Palm(36, 14, Ground);
    }

    static void SpawnPoints(MapBuilder map)
    {
        for (var x = 18; x <= 30; x += 3) map.Item(MapItems.RespawnRed, x, Ground + 1, 10);
        map.SingleItem(MapItems.DominatingPoint, 11, Ground + 1, 38);
        map.Item(MapItems.DominatingPoint, 10, Ground + 1, 17);
        map.Item(MapItems.FlagRed, 4, Ground + 1, 9);
        map.PlacedItem(MapItems.BombPlant, 6, Ground + 1, 32);
        map.Items(MapItems.Respawn, Ground + 1, (22, 5), (3, 24), (17, 16), (39, 7), (33, 19), (61, 17), (7, 31));
        map.Items(MapItems.Boost, Ground + 1, (31, 25), (20, 34));
        map.Item(MapItems.Boost, 52, Ground + 3, 15);
        map.SingleItem(MapItems.SupplyCar, 28, Ground + 1, 20);
        map.Items(MapItems.MonsterRespawn, Ground + 1, (5, 23), (59, 24));
    }
}
