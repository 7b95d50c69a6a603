using Vantor.Game;

namespace Vantor.Content;

/// <summary>The lower town: streets and yards, the harbour, the market.</summary>
static partial class Town
{
    static void LowerTown(MapBuilder map)
    {
        Street(map, 3, 4, Last - 3, 9, Lower);
        Street(map, 60, 3, 67, CanalSouth - 3, Lower);
        Street(map, 60, CanalNorth + 3, 67, TerraceZ - 1, Lower);
        Street(map, 28, 10, 32, CanalSouth - 3, Lower);
        Street(map, 28, CanalNorth + 3, 32, TerraceZ - 1, Lower);
        Street(map, 95, 10, 99, CanalSouth - 3, Lower);
        Street(map, 95, CanalNorth + 3, 99, TerraceZ - 1, Lower);

        // South of the canal: two rows of houses with lanes and yards between them.
        map.House(7, 12, 13, 20, Lower, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(17, 11, 25, 16, Lower, 3, Blocks.TimberFrame, Blocks.Slate);
        map.House(18, 21, 25, 26, Lower, 3, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.House(35, 12, 43, 18, Lower, 3, Blocks.Brick, Blocks.Slate);
        map.House(48, 11, 57, 16, Lower, 3, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.House(36, 22, 42, 26, Lower, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(51, 20, 57, 26, Lower, 3, Blocks.TimberFrame, Blocks.RoofTiles);
        map.LampPost(27, 18, Lower);
        map.LampPost(59, 18, Lower);
        map.LampPost(46, 28, Lower);
        Bed(map, 63, 15, Lower);
        Bed(map, 63, 50, Lower);
        map.Cover(61, 23, 61, 24, Lower, Blocks.Crate);
        map.Cover(66, 41, 66, 42, Lower, Blocks.Hay);
        map.Cover(61, 57, 62, 57, Lower, Blocks.Crate);
        map.Cover(30, 14, 30, 15, Lower, Blocks.Hay);
        map.Cover(30, 48, 30, 49, Lower, Blocks.Crate);
        map.Cover(97, 16, 97, 17, Lower, Blocks.Crate);
        map.Cover(97, 52, 97, 53, Lower, Blocks.Hay);

        // The yard in the south-west, with a well and a plane tree.
        map.Lawn(4, 21, 16, 27, Lower);
        map.Tree(7, 24, Lower);
        map.Walls(12, Lower + 1, 23, 14, Lower + 1, 25, Blocks.StoneBrick);
        map.Set(13, Lower, 24, Blocks.Water, WorldCubes.maxWaterLevel);
        map.Cover(45, 14, 46, 14, Lower, Blocks.Crate, 2);
        map.Cover(45, 15, 45, 15, Lower, Blocks.Crate);
        map.Cover(46, 22, 48, 22, Lower, Blocks.Hay);
        map.Cover(38, 7, 40, 7, Lower, Blocks.Crate);
        map.Cover(54, 5, 55, 6, Lower, Blocks.Hay);
        map.Cover(20, 6, 21, 6, Lower, Blocks.Leaves);
        map.Cover(14, 7, 14, 8, Lower, Blocks.Crate);
        map.Cover(72, 6, 73, 7, Lower, Blocks.Crate);
        map.Cover(73, 7, 73, 7, Lower, Blocks.Crate, 2);
        map.Cover(88, 5, 90, 5, Lower, Blocks.Hay);
        map.Cover(104, 7, 105, 7, Lower, Blocks.Leaves);

        // Gardens and walls make lanes of the gaps between the houses.
        map.Cover(26, 12, 26, 15, Lower, Blocks.StoneBrick);
        map.Cover(14, 17, 16, 17, Lower, Blocks.StoneBrick);
        map.Cover(34, 20, 38, 20, Lower, Blocks.StoneBrick);
        map.Cover(43, 19, 43, 25, Lower, Blocks.Leaves);
        map.Cover(49, 18, 54, 18, Lower, Blocks.StoneBrick);
        map.Lawn(45, 19, 49, 25, Lower);
        map.Planters(Lower, (34, 13), (34, 17), (26, 24), (58, 13), (58, 23), (68, 13), (68, 23), (35, 26), (16, 18));
        foreach (var x in new[] { 8, 22, 40, 52, 72, 88, 106, 118 })
        {
            map.Set(x, Lower + 1, CanalSouth - 1, Blocks.StoneBrick, BlockShapes.Post);
            map.Set(x, Lower + 1, CanalNorth + 1, Blocks.StoneBrick, BlockShapes.Post);
        }
    }

    /// <summary>Stands in a bed of flowers.</summary>
    static void Pedestal(MapBuilder map, int x, int z, int floor)
    {
        map.Box(x, floor + 2, z + 1, x + 1, floor + 3, z + 2, Blocks.Marble);
        map.Floor(x, z + 1, x + 1, z + 2, floor + 4, Blocks.Sandstone, BlockShapes.LowerSlab);
    }

    /// <summary>Flowers behind a kerb in the middle of a street or a square.</summary>
    static void Bed(MapBuilder map, int x, int z, int floor)
    {
        map.Walls(x - 1, floor + 1, z, x + 2, floor + 1, z + 3, Blocks.Paving);
        map.Floor(x, z + 1, x + 1, z + 2, floor + 1, Blocks.Meadow);
        map.Floor(x, z + 1, x, z + 2, floor + 2, Blocks.Leaves, BlockShapes.LowerSlab);
    }

    /// <summary>The south-east: sheds, containers and a crane at the canal.</summary>
    static void Harbour(MapBuilder map)
    {
        map.Pave(70, 10, 92, CanalSouth - 2, Lower, Blocks.Concrete, Blocks.Gravel);
        map.Pave(102, 10, Last - 4, CanalSouth - 2, Lower, Blocks.Concrete, Blocks.Gravel);
        map.Floor(70, 10, 92, 10, Lower, Blocks.Hazard);
        map.Hall(72, 13, 82, 19, Lower, Blocks.Brick, Blocks.Rust, Blocks.Concrete);
        map.Cover(74, 15, 74, 16, Lower, Blocks.Crate, 2);
        map.Cover(80, 17, 81, 17, Lower, Blocks.Hay);
        map.Box(86, Lower + 1, 13, 87, Lower + 2, 18, Blocks.BlueContainer);
        map.Box(90, Lower + 1, 12, 91, Lower + 2, 15, Blocks.RedContainer);
        map.Box(73, Lower + 1, 23, 77, Lower + 2, 24, Blocks.GreenContainer);
        map.Box(74, Lower + 3, 23, 77, Lower + 3, 24, Blocks.RedContainer);
        map.Cover(81, 23, 82, 25, Lower, Blocks.Crate);
        map.Cover(82, 25, 82, 25, Lower, Blocks.Crate, 2);
        map.Cover(87, 24, 89, 24, Lower, Blocks.Steel);
        map.LampPost(84, 21, Lower);

        // The crane is seen from everywhere in the lower town.
        const int arm = Lower + 18;
        map.Box(108, Lower + 1, 22, 109, arm - 1, 23, Blocks.Steel);
        map.Box(104, arm - 1, 22, 104, arm - 1, 23, Blocks.Concrete);
        map.Box(105, arm, 22, 109, arm, 23, Blocks.Hazard);
        map.Box(108, arm, 24, 109, arm, 34, Blocks.Hazard);
        // Its load hangs above the eyes of all who stand below, also while they take aim.
        map.Box(107, arm - 2, 32, 109, arm - 1, 34, Blocks.BlueContainer);
        map.House(112, 12, 119, 19, Lower, 3, Blocks.Brick, Blocks.Slate);
        map.Box(103, Lower + 1, 12, 104, Lower + 2, 17, Blocks.GreenContainer);
        map.Cover(114, 23, 116, 24, Lower, Blocks.Steel);
        map.Cover(119, 24, 120, 25, Lower, Blocks.Crate, 2);
        map.LampPost(106, 20, Lower);
    }

    /// <summary>North of the canal: the market in the middle, houses to both sides.</summary>
    static void Market(MapBuilder map)
    {
        map.Floor(35, 40, 57, 61, Lower, Blocks.FloorTiles);
        map.Floor(35, 40, 57, 40, Lower, Blocks.Paving);
        map.Floor(35, 61, 57, 61, Lower, Blocks.Paving);
        map.Floor(44, 48, 49, 53, Lower, Blocks.Marble);
        map.Walls(45, Lower + 1, 49, 48, Lower + 1, 52, Blocks.Marble);
        map.Water(46, Lower + 1, 50, 47, Lower + 1, 51, 5);
        map.Stall(37, 43, 40, 44, Lower, Heading.South, Blocks.RedAwning);
        map.Stall(52, 43, 55, 44, Lower, Heading.South, Blocks.BlueAwning);
        map.Stall(37, 57, 40, 58, Lower, Heading.North, Blocks.BlueAwning);
        map.Stall(52, 57, 55, 58, Lower, Heading.North, Blocks.RedAwning);
        map.Cover(38, 50, 38, 51, Lower, Blocks.Crate);
        map.Cover(54, 49, 54, 51, Lower, Blocks.Hay);
        map.Items(MapItems.Awning, Lower + 1, (39, 47), (54, 54));
        map.LampPost(41, 45, Lower);
        map.LampPost(52, 56, Lower);

        map.House(5, 40, 12, 47, Lower, 3, Blocks.WhitePlaster, Blocks.Slate);
        map.House(16, 40, 25, 45, Lower, 3, Blocks.TimberFrame, Blocks.RoofTiles);
        map.House(6, 52, 12, 60, Lower, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(17, 50, 25, 56, Lower, 3, Blocks.Brick, Blocks.Slate);
        map.Cover(15, 48, 15, 49, Lower, Blocks.Crate, 2);
        map.Cover(20, 60, 22, 60, Lower, Blocks.Leaves);
        map.LampPost(14, 58, Lower);

        map.Hall(71, 41, 80, 46, Lower, Blocks.OchrePlaster, Blocks.Slate, Blocks.Planks);
        map.Cover(73, 43, 73, 44, Lower, Blocks.DarkPlanks);
        map.House(84, 40, 91, 47, Lower, 3, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.House(71, 51, 77, 60, Lower, 3, Blocks.TimberFrame, Blocks.RoofTiles);
        map.House(82, 52, 91, 58, Lower, 3, Blocks.Brick, Blocks.RoofTiles);
        map.House(103, 41, 110, 47, Lower, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(114, 42, 120, 51, Lower, 3, Blocks.WhitePlaster, Blocks.Slate);
        map.House(103, 53, 111, 59, Lower, 3, Blocks.TimberFrame, Blocks.Slate);
        map.Cover(79, 49, 80, 49, Lower, Blocks.Hay);
        map.Cover(101, 50, 101, 51, Lower, Blocks.Crate);
        map.Cover(115, 57, 117, 58, Lower, Blocks.Leaves);
        map.LampPost(82, 50, Lower);
        map.LampPost(112, 50, Lower);

        map.Cover(43, 42, 44, 42, Lower, Blocks.Crate);
        map.Cover(48, 57, 49, 57, Lower, Blocks.Crate);
        map.Cover(49, 58, 49, 58, Lower, Blocks.Crate, 2);
        map.Cover(13, 50, 13, 50, Lower, Blocks.StoneBrick);
        map.Cover(14, 44, 14, 46, Lower, Blocks.StoneBrick);
        map.Cover(81, 43, 83, 43, Lower, Blocks.StoneBrick);
        map.Cover(78, 54, 79, 54, Lower, Blocks.Leaves);
        map.Cover(78, 57, 79, 58, Lower, Blocks.Crate);
        map.Cover(112, 44, 113, 44, Lower, Blocks.StoneBrick);
        map.Lawn(4, 48, 15, 51, Lower);
        map.Lawn(112, 52, 121, 61, Lower);
        map.Tree(118, 55, Lower);
        map.Tree(5, 62, Lower);
        map.Planters(Lower, (34, 42), (34, 59), (58, 42), (58, 59), (70, 44), (70, 56), (92, 42), (92, 58), (102, 43), (26, 47), (26, 58));
    }
}
