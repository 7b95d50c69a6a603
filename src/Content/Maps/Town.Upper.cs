using Vantor.Game;

namespace Vantor.Content;

/// <summary>The upper town, from the edge over the terrace to the rock.</summary>
static partial class Town
{
    static void UpperTown(MapBuilder map)
    {
        map.Floor(0, UpperZ, Last, UpperZ, Upper, Blocks.Paving);
        Street(map, 3, 80, Last - 3, 85, Upper);
        Street(map, 18, UpperZ + 1, 22, 118, Upper);
        Street(map, 106, UpperZ + 1, 110, 118, Upper);
        Street(map, 3, 113, Last - 3, 118, Upper);

        map.House(6, 88, 14, 94, Upper, 3, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.House(5, 99, 12, 108, Upper, 3, Blocks.TimberFrame, Blocks.Slate);
        map.Hall(26, 89, 35, 95, Upper, Blocks.OchrePlaster, Blocks.Slate, Blocks.Planks);
        map.Cover(28, 91, 28, 93, Upper, Blocks.DarkPlanks);
        map.House(26, 100, 33, 109, Upper, 3, Blocks.Brick, Blocks.RoofTiles);
        map.Cover(15, 97, 16, 97, Upper, Blocks.Crate, 2);
        map.Cover(37, 97, 37, 99, Upper, Blocks.Hay);
        map.LampPost(16, 87, Upper);
        map.LampPost(24, 98, Upper);
        foreach (var (x0, x1) in new[] { (26, 38), (54, 58), (64, 72), (86, 100) }) map.Cover(x0, UpperZ, x1, UpperZ, Upper, Blocks.StoneBrick);
        map.Cover(36, 80, 38, 80, Upper, Blocks.Crate);
        map.Cover(66, 77, 68, 78, Upper, Blocks.Leaves);
        map.Cover(96, 82, 98, 82, Upper, Blocks.Hay);
        map.Cover(44, 81, 45, 82, Upper, Blocks.Crate);
        map.Cover(45, 82, 45, 82, Upper, Blocks.Crate, 2);
        map.Cover(80, 84, 82, 84, Upper, Blocks.Leaves);
        map.Cover(10, 82, 11, 82, Upper, Blocks.Hay);
        map.Cover(116, 81, 117, 82, Upper, Blocks.Crate);
        map.Cover(17, 90, 17, 93, Upper, Blocks.StoneBrick);
        map.Cover(15, 101, 15, 106, Upper, Blocks.StoneBrick);
        map.Cover(36, 102, 40, 102, Upper, Blocks.StoneBrick);
        map.Cover(28, 96, 31, 96, Upper, Blocks.Leaves);
        map.Tree(38, 92, Upper, 5);
        map.Tree(15, 110, Upper, 4);
        map.Cover(40, 115, 42, 115, Upper, Blocks.Crate);
        map.Cover(84, 116, 86, 116, Upper, Blocks.Hay);
        map.Planters(Upper, (24, 87), (25, 93), (24, 111), (16, 96), (40, 87), (40, 111), (84, 87), (105, 95), (111, 95), (105, 103));
    }

    /// <summary>Gardens and stalls between the streets and the edges of the upper town.</summary>
    static void UpperEdges(MapBuilder map)
    {
        const int north = 120, south = 76;
        map.Lawn(4, north - 1, 24, Last - 3, Upper);
        map.Tree(8, north + 2, Upper, 4, Blocks.Blossom, radius: 1);
        map.Cover(12, north, 12, north + 3, Upper, Blocks.Leaves);
        map.Cover(16, north + 2, 19, north + 2, Upper, Blocks.Log);
        map.Stall(39, north + 1, 42, north + 1, Upper, Heading.South, Blocks.RedAwning);
        map.Stall(46, north + 1, 49, north + 1, Upper, Heading.South, Blocks.BlueAwning);
        map.Cover(51, north + 2, 52, north + 3, Upper, Blocks.Crate);
        Field(map, 56, north, 72, north + 3);
        map.Cover(75, north + 1, 76, north + 2, Upper, Blocks.Hay);
        map.Cover(75, north, 75, north + 2, Upper, Blocks.Hay, 2);
        Field(map, 79, north, 93, north + 3);
        map.Cover(97, north + 1, 99, north + 1, Upper, Blocks.Planks);
        map.Lawn(101, north - 1, Last - 4, Last - 3, Upper);
        map.Tree(105, north + 2, Upper, 4, radius: 1);
        map.Cover(110, north + 1, 113, north + 1, Upper, Blocks.Leaves);
        map.Tree(119, north + 2, Upper, 4, Blocks.Blossom, radius: 1);

        Field(map, 5, south, 14, south + 2);
        map.Stall(27, south + 1, 30, south + 1, Upper, Heading.North, Blocks.BlueAwning);
        map.Cover(34, south + 1, 35, south + 2, Upper, Blocks.Crate);
        map.Cover(40, south, 43, south, Upper, Blocks.Leaves);
        map.Cover(51, south + 1, 51, south + 3, Upper, Blocks.Planks);
        map.Stall(74, south + 1, 77, south + 1, Upper, Heading.North, Blocks.RedAwning);
        map.Cover(83, south + 1, 84, south + 1, Upper, Blocks.Log);
        Field(map, 89, south, 102, south + 2);
        map.Lawn(112, UpperZ + 1, Last - 4, south + 3, Upper);
        map.Cover(113, south + 1, 116, south + 1, Upper, Blocks.Leaves);
        foreach (var x in new[] { 17, 23, 54, 73, 87, 105 }) map.Planter(x, south + 3, Upper);
    }

    /// <summary>Rows of greens in dark earth, low enough to walk over.</summary>
    static void Field(MapBuilder map, int x0, int z0, int x1, int z1)
    {
        map.Floor(x0, z0, x1, z1, Upper, Blocks.Mud);
        for (var x = x0 + 1; x < x1; x += 2)
            map.Floor(x, z0, x, z1, Upper + 1, x % 4 == 0 ? Blocks.Meadow : Blocks.Leaves, BlockShapes.LowerSlab);
    }

    /// <summary>The north-east: blossom trees, hedges and a pond.</summary>
    static void Garden(MapBuilder map)
    {
        map.Lawn(89, 88, 104, 111, Upper);
        map.Lawn(112, 88, Last - 4, 111, Upper);
        map.Box(95, Upper - 1, 97, 99, Upper, 101, Blocks.Sand);
        map.Water(96, Upper, 98, 98, Upper, 100, 5);
        map.Stairs(97, 98, 97, 98, Upper - 1, Heading.South, Blocks.Sandstone);
        foreach (var z in new[] { 97, 101 }) Kerb(map, 95, z, 99, z, Upper);
        foreach (var x in new[] { 95, 99 }) Kerb(map, x, 98, x, 100, Upper);
        map.Tree(91, 91, Upper, 4, Blocks.Blossom);
        map.Tree(102, 92, Upper, 5, Blocks.Blossom);
        map.Tree(92, 108, Upper, 5, Blocks.Blossom);
        map.Tree(103, 106, Upper, 4);
        map.Tree(117, 95, Upper);
        map.Tree(116, 107, Upper, 4, Blocks.Blossom);
        map.Cover(94, 94, 100, 94, Upper, Blocks.Leaves);
        map.Cover(94, 104, 100, 104, Upper, Blocks.Leaves);
        map.Cover(113, 100, 118, 100, Upper, Blocks.Leaves);
        map.LampPost(93, 99, Upper);
        map.LampPost(112, 104, Upper);
    }

    /// <summary>
    /// The north-west: water springs from the rock into a basin. It falls no deeper than boulders are high: one team looks from there.
    /// </summary>
    static void Spring(MapBuilder map)
    {
        const int x0 = 29, x1 = 32, foot = Last - 5, brim = Upper + 3;
        map.Clear(x0 - 1, Upper + 1, Last - 3, x1 + 1, brim, Last - 3);
        map.Box(x0 - 1, Upper + 1, Last - 1, x1 + 1, brim, Last - 1, Blocks.Cliff);
        foreach (var x in new[] { x0 - 1, x1 + 1 }) map.Box(x, Upper + 1, Last - 2, x, brim, Last - 2, Blocks.MossyCliff);
        map.Floor(x0 - 3, foot - 1, x1 + 3, Last - 2, Upper, Blocks.Paving);
        map.Floor(x0 - 2, foot, x1 + 2, Last - 2, Upper - 1, Blocks.Sand);
        map.Water(x0 - 2, Upper, foot, x1 + 2, Upper, Last - 2, 5);
        map.Stairs(x0 + 1, foot, x1 - 1, foot, Upper - 1, Heading.South, Blocks.Paving);
        map.Water(x0, Upper, Last - 2, x1, brim, Last - 2);
        Kerb(map, x0 - 3, foot - 1, x1 + 3, foot - 1, Upper);
        foreach (var x in new[] { x0 - 3, x1 + 3 })
        {
            Kerb(map, x, foot, x, Last - 4, Upper);
            map.Cover(x, Last - 3, x, Last - 3, Upper, Blocks.MossyCliff, 2);               // nobody climbs from the kerb onto the verge
        }
        map.LampPost(x0 - 3, foot - 1, Upper);
        map.LampPost(x1 + 3, foot - 1, Upper);
    }
}
