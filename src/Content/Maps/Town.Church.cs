using Vantor.Game;

namespace Vantor.Content;

/// <summary>The church of the upper town and its graves.</summary>
static partial class Town
{
    /// <summary>The church with its tower, on a square of its own.</summary>
    static void Church(MapBuilder map)
    {
        map.Floor(42, 86, 86, 112, Upper, Blocks.FloorTiles);
        map.Floor(50, 92, 78, 108, Upper, Blocks.Paving);
        map.Box(57, Upper + 1, 95, 74, Upper + 4, 104, Blocks.Sandstone);
        map.Roof(57, 95, 74, 104, Upper + 5, Blocks.Slate);
        map.Box(51, Upper + 1, 97, 56, Upper + 14, 102, Blocks.Sandstone);
        for (var y = Upper + 5; y <= Upper + 11; y += 6) map.Walls(51, y, 97, 56, y, 102, Blocks.Marble);
        map.Box(53, Upper + 12, 97, 54, Upper + 13, 102, Blocks.DarkPlanks);
        map.Box(51, Upper + 12, 99, 56, Upper + 13, 100, Blocks.DarkPlanks);
        for (var inward = 0; inward < 3; inward++) Pyramid(map, 51 + inward, 97 + inward, 56 - inward, 102 - inward, Upper + 15 + inward);
        for (var x = 60; x <= 72; x += 4)
        {
            map.Box(x, Upper + 3, 95, x, Upper + 4, 95, Blocks.Window);
            map.Box(x, Upper + 3, 104, x, Upper + 4, 104, Blocks.Window);
        }
        map.Box(64, Upper + 1, 95, 65, Upper + 2, 95, Blocks.Door);
        foreach (var x in new[] { 63, 66 }) map.Box(x, Upper + 1, 94, x, Upper + 3, 94, Blocks.Sandstone, BlockShapes.Post);
        Graves(map, 50, 91, 56, 96);
        Graves(map, 57, 91, 62, 94);
        Graves(map, 67, 91, 75, 94);
        Graves(map, 50, 103, 56, 108);
        Graves(map, 57, 105, 75, 108);
        map.Cover(46, 89, 46, 92, Upper, Blocks.Leaves, 2);
        map.Cover(46, 108, 46, 110, Upper, Blocks.Leaves, 2);
        map.Cover(80, 90, 82, 90, Upper, Blocks.Leaves);
        map.Cover(80, 109, 82, 109, Upper, Blocks.Leaves);
        foreach (var z in new[] { 95, 102 })
        {
            Bed(map, 45, z, Upper);
            Bed(map, 81, z, Upper);
        }
        map.LampPost(48, 88, Upper);
        map.LampPost(78, 88, Upper);
        map.LampPost(48, 111, Upper);
        map.LampPost(78, 111, Upper);
    }

    /// <summary>Walled graves along the church: it would stand before the eyes of whoever got close to it.</summary>
    static void Graves(MapBuilder map, int x0, int z0, int x1, int z1)
    {
        map.Lawn(x0, z0, x1, z1, Upper + 1);
        map.Walls(x0, Upper + 1, z0, x1, Upper + 1, z1, Blocks.StoneBrick);
        for (var x = x0 + 2; x < x1; x += 2) map.Set(x, Upper + 2, z0 + 2, Blocks.Paving, BlockShapes.Wall);
    }

    static void Pyramid(MapBuilder map, int x0, int z0, int x1, int z1, int y)
    {
        map.Floor(x0, z0, x1, z1, y, Blocks.Slate);
        map.Floor(x0 + 1, z0, x1 - 1, z0, y, Blocks.Slate, BlockShapes.Slope + (int)Heading.North);
        map.Floor(x0 + 1, z1, x1 - 1, z1, y, Blocks.Slate, BlockShapes.Slope + (int)Heading.South);
        map.Floor(x0, z0, x0, z1, y, Blocks.Slate, BlockShapes.Slope + (int)Heading.East);
        map.Floor(x1, z0, x1, z1, y, Blocks.Slate, BlockShapes.Slope + (int)Heading.West);
    }
}
