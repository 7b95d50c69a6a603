using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// A small walled yard, the same for both sides: two streets that cross at a monument, houses, stacks and containers between them.
/// </summary>
static class Arena
{
    public const int Size = 64;

    const int Height = 32, Ground = 12, Last = Size - 1;

    public static byte[] Build()
    {
        var map = new MapBuilder(Size, Height, Size) { Twofold = true, Sky = BlockContent.Evening };
        Lay(map);
        Monument(map);
        Quarters(map);
        Teams(map);
        return map.Save();
    }

    static void Lay(MapBuilder map)
    {
        map.Box(0, 0, 0, Last, Ground - 1, Last, Blocks.Earth);
        map.Lawn(0, 0, Last, Last, Ground);
        map.Floor(27, 1, 36, Last - 1, Ground, Blocks.Paving);
        map.Floor(1, 27, Last - 1, 36, Ground, Blocks.Paving);
        map.Floor(28, 1, 35, Last - 1, Ground, Blocks.FloorTiles);
        map.Floor(1, 28, Last - 1, 35, Ground, Blocks.FloorTiles);
        map.Floor(1, 1, Last - 1, 4, Ground, Blocks.Cobblestone);
        map.Verge(1, 2, Ground, Blocks.StoneBrick);

        map.Border(Ground + 1, Blocks.Rock);            // calm, and nothing like the red of a foe
        map.Walls(0, Ground + 1, 0, Last, Ground + 2, Last, Blocks.StoneBrick);
        for (var at = 7; at < Last; at += 8)
        {
            if (at is 31 or 32) continue;
            map.Box(1, Ground + 1, at, 1, Ground + 7, at, Blocks.StoneBrick);          // lower than the eyes of the players
        }
    }

    static void Monument(MapBuilder map)
    {
        map.Floor(24, 24, 39, 39, Ground, Blocks.Paving);
        map.Floor(28, 28, 35, 35, Ground + 1, Blocks.Marble, BlockShapes.LowerSlab);
        map.Floor(29, 29, 34, 34, Ground + 1, Blocks.Marble);
        map.Box(31, Ground + 2, 31, 32, Ground + 5, 32, Blocks.Sandstone);
        map.Item(MapItems.Lamp, 31, Ground + 6, 31);
        map.Item(MapItems.Lamp, 32, Ground + 6, 31);
        map.Cover(24, 24, 25, 24, Ground, Blocks.Leaves);
        map.Cover(24, 25, 24, 25, Ground, Blocks.Leaves);
        map.Cover(38, 24, 39, 24, Ground, Blocks.Leaves);
        map.Cover(39, 25, 39, 25, Ground, Blocks.Leaves);
    }

    /// <summary>The south-west and south-east quarters; their twins lie opposite.</summary>
    static void Quarters(MapBuilder map)
    {
        // A brick house with a yard that has two ways in.
        map.House(6, 14, 13, 21, Ground, 3, Blocks.Brick, Blocks.Planks);
        map.Box(17, Ground + 1, 12, 17, Ground + 2, 20, Blocks.Brick);
        map.Box(17, Ground + 1, 23, 24, Ground + 2, 23, Blocks.Brick);
        map.Floor(18, 12, 24, 22, Ground, Blocks.Cobblestone);
        map.Cover(20, 14, 21, 15, Ground, Blocks.Crate, 2);
        map.Cover(22, 14, 22, 14, Ground, Blocks.Crate);
        map.Cover(20, 19, 22, 19, Ground, Blocks.Planks);
        map.LampPost(18, 22, Ground);
        map.Items(MapItems.Torch, Ground + 1, (14, 12), (16, 22));
        map.Tree(4, 24, Ground, 4, radius: 1);
        map.Cover(8, 24, 11, 24, Ground, Blocks.Leaves);
        map.Cover(4, 10, 5, 11, Ground, Blocks.Rock);
        map.Cover(9, 9, 11, 9, Ground, Blocks.Log);
        map.Cover(16, 7, 18, 8, Ground, Blocks.Hay);
        map.Cover(17, 8, 17, 8, Ground, Blocks.Hay, 2);
        map.Cover(3, 17, 3, 19, Ground, Blocks.Leaves);
        map.Cover(21, 6, 22, 6, Ground, Blocks.Leaves);
        map.Cover(14, 25, 16, 25, Ground, Blocks.Planks);
        map.LampPost(24, 9, Ground);
        map.Cover(12, 3, 12, 6, Ground, Blocks.StoneBrick, 2);
        map.Cover(23, 3, 23, 5, Ground, Blocks.Log, 2);
        map.Tree(8, 6, Ground, 4, Blocks.Blossom, radius: 1);
        map.Planters(Ground, (26, 12), (26, 18), (37, 12), (37, 18));

        // The street from the west: low walls and stacks to run between.
        map.Cover(9, 30, 9, 33, Ground, Blocks.StoneBrick, 2);
        map.Cover(13, 28, 14, 28, Ground, Blocks.Crate, 2);
        map.Cover(14, 29, 14, 29, Ground, Blocks.Crate);
        map.Cover(17, 32, 18, 34, Ground, Blocks.Planks, 2);
        map.Cover(19, 34, 19, 34, Ground, Blocks.Planks);
        map.Cover(22, 29, 22, 30, Ground, Blocks.Crate, 2);
        map.Cover(3, 34, 4, 34, Ground, Blocks.Hay);
        map.LampPost(20, 27, Ground);

        // Containers, and a terrace of planks to shoot from.
        map.Pave(38, 6, Last - 1, 25, Ground, Blocks.Concrete, Blocks.Gravel);
        map.Box(42, Ground + 1, 9, 43, Ground + 2, 14, Blocks.BlueContainer);
        map.Box(46, Ground + 1, 18, 51, Ground + 2, 19, Blocks.RedContainer);
        map.Box(48, Ground + 3, 18, 51, Ground + 3, 19, Blocks.GreenContainer);
        map.Box(55, Ground + 1, 8, 60, Ground + 2, 15, Blocks.DarkPlanks);
        map.Stairs(57, 16, 58, 17, Ground, Heading.South, Blocks.Planks);
        map.Cover(55, 8, 55, 12, Ground + 2, Blocks.Crate);
        map.Item(MapItems.Ladder, 60, Ground + 1, 16);                   // beside the stairs, which bots take
        map.Item(MapItems.Ladder, 60, Ground + 2, 16);
        map.Cover(48, 10, 50, 11, Ground, Blocks.Steel);
        map.Cover(40, 20, 40, 22, Ground, Blocks.Steel, 2);
        map.Cover(42, 3, 43, 5, Ground, Blocks.Crate, 2);
        map.Cover(55, 23, 57, 23, Ground, Blocks.Rust, 2);
        map.Floor(45, 7, 52, 7, Ground, Blocks.Hazard);
        map.LampPost(53, 22, Ground);
    }

    static void Teams(MapBuilder map)
    {
        map.Floor(26, 3, 37, 7, Ground, Blocks.RedFloor);
        for (var x = 27; x <= 36; x += 3) map.Item(MapItems.RespawnRed, x, Ground + 1, 5);
        map.Item(MapItems.RespawnRed, 31, Ground + 1, 7);
        // Nobody looks down the street to where the others appear.
        map.Cover(27, 10, 30, 10, Ground, Blocks.Crate, 2);
        map.Cover(33, 10, 36, 10, Ground, Blocks.Crate, 2);
        map.Cover(31, 14, 32, 14, Ground, Blocks.Crate, 2);
        map.Cover(30, 14, 30, 14, Ground, Blocks.Crate);
        map.SingleItem(MapItems.DominatingPoint, 25, Ground + 1, 32);
        map.Item(MapItems.DominatingPoint, 47, Ground + 1, 15);
        map.Item(MapItems.FlagRed, 5, Ground + 1, 8);
        map.PlacedItem(MapItems.BombPlant, 13, Ground + 1, 33);
        map.Items(MapItems.MonsterRespawn, Ground + 1, (3, 23), (45, 4));
        map.SingleItem(MapItems.SupplyCar, 38, Ground + 1, 31);
        map.Items(MapItems.Boost, Ground + 1, (31, 18), (18, 31));
        map.Items(MapItems.Respawn, Ground + 1, (4, 6), (15, 8), (5, 31), (22, 17), (40, 8), (53, 5), (59, 20));
    }
}
