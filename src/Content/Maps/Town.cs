using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// An old town in a gorge. The lower town lies around a canal, the upper town around its church; between them runs a terrace,
/// and stairs and ramps join all three.
/// </summary>
static class Town
{
    public const int Size = 128;

    const int Height = 48, Last = Size - 1;

    /// <summary>The blocks one walks on.</summary>
    const int Lower = 16, Terrace = 18, Upper = 20;

    /// <summary>Where the terrace and the upper town begin, seen from the south.</summary>
    const int TerraceZ = 66, UpperZ = 74;

    public static byte[] Build()
    {
        var map = new MapBuilder(Size, Height, Size);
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
        map.Bed(1, 2, Lower, Blocks.MossyBrick);
        map.Bed(Last - 1, Last - 2, Upper, Blocks.MossyBrick);
        map.Cliffs(Lower, 3, seed: 11);
        Waterfall(map);
        SpawnPoints(map);
        return map.Save();
    }

    static void Ground(MapBuilder map)
    {
        map.Box(0, 0, 0, Last, Lower - 1, Last, Blocks.Rock);
        map.Box(0, Lower, TerraceZ, Last, Terrace - 1, Last, Blocks.StoneBrick);
        map.Box(0, Terrace, UpperZ, Last, Upper - 1, Last, Blocks.StoneBrick);
        Pave(map, 0, 0, Last, TerraceZ - 1, Lower, Blocks.Cobblestone, Blocks.Gravel);
        Pave(map, 0, TerraceZ, Last, UpperZ - 1, Terrace, Blocks.Grass, Blocks.Grass);
        Pave(map, 0, UpperZ, Last, Last, Upper, Blocks.Cobblestone, Blocks.Grass);
    }

    /// <summary>A floor with worn places.</summary>
    static void Pave(MapBuilder map, int x0, int z0, int x1, int z1, int y, int stone, int worn)
    {
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
                map.Set(x, y, z, Noise.Hills(x * 0.13f, z * 0.13f, 5) <= 0.63f ? stone : worn == Blocks.Grass ? Builders.GrassAt(x, z) : worn);
    }

    /// <summary>A street of tiles between two kerbs.</summary>
    static void Street(MapBuilder map, int x0, int z0, int x1, int z1, int y)
    {
        map.Floor(x0, z0, x1, z1, y, Blocks.Paving);
        var alongX = x1 - x0 > z1 - z0;
        map.Floor(x0 + (alongX ? 0 : 1), z0 + (alongX ? 1 : 0), x1 - (alongX ? 0 : 1), z1 - (alongX ? 1 : 0), y, Blocks.FloorTiles);
    }

    // ---- the canal ----

    const int CanalSouth = 30, CanalNorth = 35;

    static void Canal(MapBuilder map)
    {
        map.Floor(0, CanalSouth - 1, Last, CanalNorth + 1, Lower, Blocks.Paving);
        map.Clear(0, Lower - 1, CanalSouth, Last, Lower, CanalNorth);
        map.Floor(0, CanalSouth, Last, CanalNorth, Lower - 2, Blocks.Sand);
        map.Water(0, Lower - 1, CanalSouth, Last, Lower - 1, CanalNorth);

        // It comes and goes through gratings in the rock.
        foreach (var x in new[] { 0, Last - 3 })
        {
            map.Box(x, Lower - 1, CanalSouth, x + 3, Lower, CanalNorth, Blocks.Rock);
            map.Box(x == 0 ? 3 : x, Lower - 1, CanalSouth + 1, x == 0 ? 3 : x, Lower, CanalNorth - 1, Blocks.Bars);
        }

        // Two stairs down to the water on either side, and three humped bridges high enough to wade under.
        foreach (var x in new[] { 12, 46, 84, 114 })
        {
            map.Stairs(x, CanalSouth - 1, x + 1, CanalSouth, Lower - 2, Heading.South, Blocks.StoneBrick);
            map.Stairs(x, CanalNorth, x + 1, CanalNorth + 1, Lower - 2, Heading.North, Blocks.StoneBrick);
        }
        Bridge(map, 28, 32, Blocks.DarkPlanks);
        Bridge(map, 60, 67, Blocks.StoneBrick);
        Bridge(map, 95, 99, Blocks.DarkPlanks);
    }

    static void Bridge(MapBuilder map, int x0, int x1, int type)
    {
        map.Ramp(x0, CanalSouth - 2, x1, CanalSouth - 1, Lower, Heading.North, type);
        map.Ramp(x0, CanalNorth + 1, x1, CanalNorth + 2, Lower, Heading.South, type);
        map.Floor(x0, CanalSouth, x1, CanalNorth, Lower + 1, type);
        map.Floor(x0, CanalSouth, x0, CanalNorth, Lower + 2, type, BlockShapes.Wall + (int)Heading.West);
        map.Floor(x1, CanalSouth, x1, CanalNorth, Lower + 2, type, BlockShapes.Wall + (int)Heading.East);
    }

    // ---- the lower town ----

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
        Bed(map, 63, 15);
        Bed(map, 63, 50);
        map.Cover(61, 23, 61, 24, Lower, Blocks.Crate);
        map.Cover(66, 41, 66, 42, Lower, Blocks.Hay);
        map.Cover(61, 57, 62, 57, Lower, Blocks.Crate);
        map.Cover(30, 14, 30, 15, Lower, Blocks.Hay);
        map.Cover(30, 48, 30, 49, Lower, Blocks.Crate);
        map.Cover(97, 16, 97, 17, Lower, Blocks.Crate);
        map.Cover(97, 52, 97, 53, Lower, Blocks.Hay);

        // The yard in the south-west, with a well and a plane tree.
        map.Lawn(4, 21, 16, 27, Lower);
        map.Tree(7, 24, Lower, 5, radius: 3);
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
        map.Cover(44, 19, 44, 25, Lower, Blocks.Leaves);
        map.Cover(49, 18, 54, 18, Lower, Blocks.StoneBrick);
        map.Lawn(45, 19, 49, 25, Lower);
        foreach (var (x, z) in new[] { (33, 13), (33, 17), (27, 24), (59, 13), (59, 23), (68, 13), (68, 23), (34, 26), (16, 19) }) map.Planter(x, z, Lower);
        foreach (var x in new[] { 8, 22, 40, 52, 72, 88, 106, 118 })
        {
            map.Set(x, Lower + 1, CanalSouth - 1, Blocks.StoneBrick, BlockShapes.Post);
            map.Set(x, Lower + 1, CanalNorth + 1, Blocks.StoneBrick, BlockShapes.Post);
        }
    }

    /// <summary>Flowers behind a kerb in the middle of a street.</summary>
    static void Bed(MapBuilder map, int x, int z)
    {
        map.Walls(x - 1, Lower + 1, z, x + 2, Lower + 1, z + 3, Blocks.Paving);
        map.Floor(x, z + 1, x + 1, z + 2, Lower + 1, Blocks.Meadow);
        map.Floor(x, z + 1, x, z + 2, Lower + 2, Blocks.Leaves, BlockShapes.LowerSlab);
    }

    /// <summary>The south-east: sheds, containers and a crane at the canal.</summary>
    static void Harbour(MapBuilder map)
    {
        map.Floor(70, 10, 92, CanalSouth - 2, Lower, Blocks.Concrete);
        map.Floor(102, 10, Last - 4, CanalSouth - 2, Lower, Blocks.Concrete);
        map.Floor(70, 10, 92, 10, Lower, Blocks.Hazard);
        map.House(72, 13, 82, 19, Lower, 3, Blocks.Brick, Blocks.Rust);
        map.Box(86, Lower + 1, 13, 87, Lower + 2, 18, Blocks.BlueContainer);
        map.Box(89, Lower + 1, 12, 90, Lower + 2, 15, Blocks.RedContainer);
        map.Box(73, Lower + 1, 23, 77, Lower + 2, 24, Blocks.GreenContainer);
        map.Box(74, Lower + 3, 23, 77, Lower + 3, 24, Blocks.RedContainer);
        map.Cover(81, 23, 82, 25, Lower, Blocks.Crate);
        map.Cover(82, 25, 82, 25, Lower, Blocks.Crate, 2);
        map.Cover(87, 24, 89, 24, Lower, Blocks.Steel);
        map.LampPost(84, 21, Lower);

        // The crane is seen from everywhere in the lower town.
        map.Box(108, Lower + 1, 22, 109, Lower + 12, 23, Blocks.Steel);
        map.Box(104, Lower + 12, 22, 104, Lower + 12, 23, Blocks.Concrete);
        map.Box(105, Lower + 13, 22, 109, Lower + 13, 23, Blocks.Hazard);
        map.Box(108, Lower + 13, 24, 109, Lower + 13, 34, Blocks.Hazard);
        // Its load hangs above the eyes of those who look north.
        map.Box(107, Lower + 11, 32, 109, Lower + 12, 34, Blocks.BlueContainer);
        map.House(112, 12, 119, 19, Lower, 3, Blocks.Brick, Blocks.Slate);
        map.Box(103, Lower + 1, 12, 104, Lower + 2, 17, Blocks.GreenContainer);
        map.Cover(113, 23, 115, 24, Lower, Blocks.Steel);
        map.Cover(118, 24, 119, 25, Lower, Blocks.Crate, 2);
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
        map.LampPost(42, 46, Lower);
        map.LampPost(51, 55, Lower);

        map.House(5, 40, 12, 47, Lower, 3, Blocks.WhitePlaster, Blocks.Slate);
        map.House(16, 40, 25, 45, Lower, 3, Blocks.TimberFrame, Blocks.RoofTiles);
        map.House(6, 52, 12, 60, Lower, 3, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(17, 50, 25, 56, Lower, 3, Blocks.Brick, Blocks.Slate);
        map.Cover(15, 48, 15, 49, Lower, Blocks.Crate, 2);
        map.Cover(20, 60, 22, 60, Lower, Blocks.Leaves);
        map.LampPost(14, 58, Lower);

        map.House(71, 41, 80, 46, Lower, 3, Blocks.OchrePlaster, Blocks.Slate);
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
        map.Cover(79, 54, 80, 54, Lower, Blocks.Leaves);
        map.Cover(79, 57, 80, 58, Lower, Blocks.Crate);
        map.Cover(112, 44, 113, 44, Lower, Blocks.StoneBrick);
        map.Lawn(4, 48, 15, 51, Lower);
        map.Lawn(112, 52, 121, 61, Lower);
        map.Tree(118, 55, Lower, 5);
        map.Tree(5, 62, Lower, 5);
        foreach (var (x, z) in new[] { (34, 42), (34, 59), (58, 42), (58, 59), (69, 44), (69, 56), (93, 42), (93, 58), (101, 43), (26, 47), (26, 58) }) map.Planter(x, z, Lower);
    }

    // ---- the way up ----

    /// <summary>The terrace: hedges and benches over the lower town, with five ways up to it and four from it.</summary>
    static void Between(MapBuilder map)
    {
        map.Floor(0, TerraceZ, Last, TerraceZ, Terrace, Blocks.Paving);
        Street(map, 3, TerraceZ + 2, Last - 3, UpperZ - 3, Terrace);

        foreach (var (x0, x1) in new[] { (8, 11), (28, 32), (95, 99), (114, 117) })
            map.Stairs(x0, TerraceZ - 2, x1, TerraceZ - 1, Lower, Heading.North, Blocks.StoneBrick);
        map.Ramp(60, TerraceZ - 4, 67, TerraceZ - 1, Lower, Heading.North, Blocks.Paving);

        foreach (var (x0, x1) in new[] { (18, 22), (46, 50), (78, 82), (106, 110) })
            map.Stairs(x0, UpperZ - 2, x1, UpperZ - 1, Terrace, Heading.North, Blocks.StoneBrick);

        foreach (var (x0, x1) in new[] { (14, 25), (36, 42), (50, 57), (70, 76), (84, 92), (102, 110) })
            map.Cover(x0, TerraceZ, x1, TerraceZ, Terrace, Blocks.Leaves);
        foreach (var x in new[] { 5, 34, 58, 69, 93, 121 }) map.LampPost(x, TerraceZ + 1, Terrace);
        foreach (var x in new[] { 30, 64, 97 }) map.Cover(x - 1, UpperZ - 1, x + 1, UpperZ - 1, Terrace, Blocks.Planks, 1);
    }

    // ---- the upper town ----

    static void UpperTown(MapBuilder map)
    {
        map.Floor(0, UpperZ, Last, UpperZ, Upper, Blocks.Paving);
        Street(map, 3, 80, Last - 3, 85, Upper);
        Street(map, 18, UpperZ + 1, 22, 118, Upper);
        Street(map, 106, UpperZ + 1, 110, 118, Upper);
        Street(map, 3, 113, Last - 3, 118, Upper);

        map.House(6, 88, 14, 94, Upper, 3, Blocks.WhitePlaster, Blocks.RoofTiles);
        map.House(5, 99, 12, 108, Upper, 3, Blocks.TimberFrame, Blocks.Slate);
        map.House(26, 89, 35, 95, Upper, 3, Blocks.OchrePlaster, Blocks.Slate);
        map.House(26, 100, 33, 109, Upper, 3, Blocks.Brick, Blocks.RoofTiles);
        map.Cover(15, 97, 16, 97, Upper, Blocks.Crate, 2);
        map.Cover(37, 98, 37, 100, Upper, Blocks.Hay);
        map.LampPost(16, 87, Upper);
        map.LampPost(24, 98, Upper);
        foreach (var (x0, x1) in new[] { (26, 38), (54, 72), (86, 100) }) map.Cover(x0, UpperZ, x1, UpperZ, Upper, Blocks.StoneBrick);
        map.Cover(30, 83, 32, 83, Upper, Blocks.Crate);
        map.Cover(63, 77, 65, 78, Upper, Blocks.Leaves);
        map.Cover(96, 82, 98, 82, Upper, Blocks.Hay);
        map.Cover(44, 81, 45, 82, Upper, Blocks.Crate);
        map.Cover(45, 82, 45, 82, Upper, Blocks.Crate, 2);
        map.Cover(80, 84, 82, 84, Upper, Blocks.Leaves);
        map.Cover(10, 82, 11, 82, Upper, Blocks.Hay);
        map.Cover(116, 81, 117, 82, Upper, Blocks.Crate);
        map.Cover(16, 90, 16, 93, Upper, Blocks.StoneBrick);
        map.Cover(14, 101, 14, 106, Upper, Blocks.StoneBrick);
        map.Cover(35, 102, 39, 102, Upper, Blocks.StoneBrick);
        map.Cover(28, 97, 31, 97, Upper, Blocks.Leaves);
        map.Tree(38, 92, Upper, 5);
        map.Tree(15, 110, Upper, 4);
        map.Cover(40, 115, 42, 115, Upper, Blocks.Crate);
        map.Cover(84, 116, 86, 116, Upper, Blocks.Hay);
        foreach (var (x, z) in new[] { (24, 87), (24, 93), (24, 111), (16, 96), (40, 87), (40, 111), (88, 87), (105, 95), (111, 95), (105, 103) }) map.Planter(x, z, Upper);
    }

    /// <summary>What grows and is sold between the streets and the edges of the upper town.</summary>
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
        map.Cover(75, north + 2, 75, north + 2, Upper, Blocks.Hay, 2);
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
        for (var x = x0 + 1; x < x1; x += 2) map.Floor(x, z0, x, z1, Upper + 1, x % 4 == 0 ? Blocks.Meadow : Blocks.Leaves, BlockShapes.LowerSlab);
    }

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
        map.Cover(46, 90, 46, 92, Upper, Blocks.Leaves);
        map.Cover(46, 107, 46, 109, Upper, Blocks.Leaves);
        map.Cover(80, 90, 82, 90, Upper, Blocks.Leaves);
        map.Cover(80, 109, 82, 109, Upper, Blocks.Leaves);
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

    /// <summary>The north-east: blossom trees, hedges and a pond.</summary>
    static void Garden(MapBuilder map)
    {
        map.Lawn(89, 88, 104, 111, Upper);
        map.Lawn(112, 88, Last - 4, 111, Upper);
        map.Floor(95, 97, 99, 101, Upper, Blocks.Sand);
        map.Water(96, Upper, 98, 98, Upper, 100, 5);
        map.Stairs(97, 98, 97, 98, Upper - 1, Heading.South, Blocks.Sandstone);
        map.Tree(91, 91, Upper, 4, Blocks.Blossom);
        map.Tree(102, 92, Upper, 5, Blocks.Blossom);
        map.Tree(92, 108, Upper, 5, Blocks.Blossom);
        map.Tree(103, 106, Upper, 4);
        map.Tree(117, 95, Upper, 5, radius: 3);
        map.Tree(116, 107, Upper, 4, Blocks.Blossom);
        map.Cover(94, 94, 100, 94, Upper, Blocks.Leaves);
        map.Cover(94, 104, 100, 104, Upper, Blocks.Leaves);
        map.Cover(113, 100, 118, 100, Upper, Blocks.Leaves);
        map.LampPost(93, 99, Upper);
        map.LampPost(112, 104, Upper);
    }

    /// <summary>The north-west: water falls out of the rock into a basin.</summary>
    static void Waterfall(MapBuilder map)
    {
        const int x0 = 29, x1 = 32, foot = Last - 5;
        map.Clear(x0 - 1, Upper + 1, Last - 3, x1 + 1, Height - 1, Last - 3);
        map.Box(x0 - 1, Upper + 1, Last - 1, x1 + 1, Height - 1, Last - 1, Blocks.Cliff);
        map.Box(x0 - 1, Upper + 1, Last - 2, x0 - 1, Height - 1, Last - 2, Blocks.MossyCliff);
        map.Box(x1 + 1, Upper + 1, Last - 2, x1 + 1, Height - 1, Last - 2, Blocks.MossyCliff);
        map.Floor(x0 - 3, foot - 1, x1 + 3, Last - 2, Upper, Blocks.Paving);
        map.Floor(x0 - 2, foot, x1 + 2, Last - 2, Upper - 1, Blocks.Sand);
        map.Water(x0 - 2, Upper, foot, x1 + 2, Upper, Last - 2, 5);
        map.Stairs(x0 + 1, foot, x1 - 1, foot, Upper - 1, Heading.South, Blocks.Paving);
        map.Water(x0, Upper, Last - 2, x1, Height - 1, Last - 2);
        map.LampPost(x0 - 3, foot - 1, Upper);
        map.LampPost(x1 + 3, foot - 1, Upper);
    }

    static void SpawnPoints(MapBuilder map)
    {
        foreach (var (x, z) in new[] { (10, 6), (45, 20), (64, 12), (92, 20), (116, 9), (15, 38), (64, 45), (110, 38), (35, 64), (80, 63) })
            map.Item(MapItems.Respawn, x, Lower + 1, z);
        foreach (var (x, z) in new[] { (12, 83), (44, 94), (70, 88), (84, 100), (108, 96), (20, 115), (100, 115) })
            map.Item(MapItems.Respawn, x, Upper + 1, z);
        for (var x = 58; x <= 70; x += 3) map.Item(MapItems.RespawnRed, x, Lower + 1, 6);
        for (var x = 58; x <= 70; x += 3) map.Item(MapItems.RespawnBlue, x, Upper + 1, 115);
        foreach (var (x, z) in new[] { (20, 48), (112, 26) }) map.Item(MapItems.MonsterRespawn, x, Lower + 1, z);
        foreach (var (x, z) in new[] { (38, 110), (112, 91) }) map.Item(MapItems.MonsterRespawn, x, Upper + 1, z);
    }
}
