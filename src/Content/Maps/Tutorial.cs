using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// A newcomer's first way: out of a yard, up to a terrace, over a canal, along a range with targets, to a gate. It is drawn as leading
/// north and then turned: newcomers look south, and walk up their screen all the way.
/// </summary>
static class Tutorial
{
    public const int Width = 48, Length = 112, Ground = 8, Terrace = Ground + 3;

    /// <summary>What must be learned before one gets any farther.</summary>
    public const int FirstWall = 51, SecondWall = 94;

    /// <summary>The wires of the map: what each switch moves.</summary>
    public static readonly (int Trigger, TriggerTargetType Type, int Target, int Fifths)[] Wires = [(1, TriggerTargetType.AA, 1, 0), (2, TriggerTargetType.AA, 2, 0)];

    const int Height = 24, LastX = Width - 1, LastZ = Length - 1;
    const int Left = 14, Right = 33;                 // the lane between the houses

    public static byte[] Build()
    {
        var map = new MapBuilder(Width, Height, Length) { Sky = BlockContent.Noon, Turned = true };
        map.Box(0, 0, 0, LastX, Ground - 1, LastZ, Blocks.Earth);
        map.Lawn(0, 0, LastX, LastZ, Ground);
        Lane(map);
        Yard(map);
        Steps(map);
        Canal(map);
        Range(map);
        Gate(map);
        foreach (var z in (int[])[FirstWall, SecondWall]) Wall(map, z);
        Machines(map);
        map.Verge(1, 2, Ground, Blocks.MossyBrick);
        map.Verge(LastZ - 1, LastZ - 2, Ground, Blocks.MossyBrick);
        map.Cliffs(Ground, 4, 81);
        return map.Save();
    }

    static void Lane(MapBuilder map)
    {
        map.Floor(19, 5, 28, LastZ - 5, Ground, Blocks.Paving);
        map.Floor(20, 5, 27, LastZ - 5, Ground, Blocks.FloorTiles);
    }

    static void Yard(MapBuilder map)
    {
        map.Floor(Left, 6, Right, 20, Ground, Blocks.FloorTiles);
        map.Floor(20, 8, 27, 12, Ground, Blocks.BlueFloor);
        map.House(5, 8, 12, 15, Ground, 4, Blocks.Brick, Blocks.RoofTiles);
        map.House(35, 9, 42, 17, Ground, 5, Blocks.WhitePlaster, Blocks.Slate);
        map.Cover(Left, 18, Left + 2, 18, Ground, Blocks.Crate);
        map.Cover(Left, 19, Left, 19, Ground, Blocks.Crate, 2);
        map.Cover(Right - 2, 19, Right, 19, Ground, Blocks.Hay);
        map.Tree(16, 23, Ground);
        map.Tree(31, 24, Ground, 4, Blocks.Blossom);
        map.LampPost(18, 21, Ground);
        map.LampPost(29, 21, Ground);
        map.Item(MapItems.Respawn, 23, Ground + 1, 10);              // the first place is the newcomer's: his way lies before him
        for (var x = 16; x <= 31; x += 5) map.Item(MapItems.Respawn, x, Ground + 1, 9);
        for (var x = 16; x <= 31; x += 5) map.Item(MapItems.Respawn, x, Ground + 1, 14);
        for (var x = 21; x <= 27; x += 2) map.Item(MapItems.RespawnBlue, x, Ground + 1, 11);
    }

    /// <summary>Up by stairs, with a ramp beside them.</summary>
    static void Steps(MapBuilder map)
    {
        const int foot = 30, top = foot + 3, end = 46;
        map.Box(1, Ground + 1, top, LastX - 1, Terrace, end, Blocks.StoneBrick);
        map.Lawn(1, top, LastX - 1, end, Terrace);
        map.Floor(Left, top, Right, end, Terrace, Blocks.Paving);
        map.Floor(20, top, 27, end, Terrace, Blocks.FloorTiles);
        map.Stairs(20, foot, 27, top - 1, Ground, Heading.North, Blocks.StoneBrick);
        map.Ramp(15, foot - 3, 17, top - 1, Ground, Heading.North, Blocks.Planks);
        map.House(6, 37, 12, 43, Terrace, 4, Blocks.OchrePlaster, Blocks.RoofTiles);
        map.House(35, 36, 41, 44, Terrace, 4, Blocks.Brick, Blocks.Slate);
        map.Stall(Left, 38, Left + 3, 39, Terrace, Heading.South, Blocks.RedAwning);
        map.Stall(Right - 3, 41, Right, 42, Terrace, Heading.South, Blocks.BlueAwning);
        map.Planter(19, 35, Terrace);
        map.Planter(28, 35, Terrace);
        map.LampPost(18, 45, Terrace);
        map.LampPost(29, 45, Terrace);
        map.Stairs(20, end + 1, 27, end + 3, Ground, Heading.South, Blocks.StoneBrick);
    }

    static void Canal(MapBuilder map)
    {
        const int south = 55, north = 61, bed = Ground - 2;
        map.Clear(5, bed + 1, south, LastX - 5, Ground, north);
        map.Floor(5, south, LastX - 5, north, bed, Blocks.Sand);
        map.Water(5, bed + 1, south, LastX - 5, Ground - 1, north);
        foreach (var x in new[] { 15, 31 })
        {
            map.Stairs(x, south - 1, x + 1, south, bed, Heading.South, Blocks.StoneBrick);
            map.Stairs(x, north, x + 1, north + 1, bed, Heading.North, Blocks.StoneBrick);
        }
        map.Floor(21, south, 26, north, Ground, Blocks.Planks);
        map.Box(20, Ground, south, 20, Ground + 1, north, Blocks.DarkPlanks);
        map.Box(27, Ground, south, 27, Ground + 1, north, Blocks.DarkPlanks);
        map.Tree(12, 52, Ground);
        map.Tree(36, 64, Ground);
        map.LampPost(19, 53, Ground);
        map.LampPost(28, 63, Ground);
    }

    /// <summary>Low walls to walk between, and boards to shoot at.</summary>
    static void Range(MapBuilder map)
    {
        map.Floor(Left, 66, Right, 92, Ground, Blocks.Concrete);
        map.Floor(Left, 66, Right, 66, Ground, Blocks.Hazard);
        map.Cover(16, 70, 21, 70, Ground, Blocks.StoneBrick);
        map.Cover(26, 70, 31, 70, Ground, Blocks.StoneBrick);
        map.Cover(22, 74, 25, 74, Ground, Blocks.Crate);
        map.Cover(19, 84, 28, 84, Ground, Blocks.Crate, 2);              // no shot goes over it, but a throw does
        map.Cover(Left, 80, Left + 2, 81, Ground, Blocks.RedContainer, 2);
        map.Cover(Right - 2, 80, Right, 81, Ground, Blocks.GreenContainer, 2);
        foreach (var x in new[] { 17, 21, 26, 30 }) map.Cover(x, 90, x, 90, Ground, Blocks.RedAwning, 2);
        map.House(5, 70, 11, 78, Ground, 4, Blocks.TimberFrame, Blocks.RoofTiles);
        map.House(36, 72, 42, 80, Ground, 4, Blocks.WhitePlaster, Blocks.Slate);
        map.LampPost(13, 74, Ground);
        map.LampPost(34, 78, Ground);
        for (var x = 18; x <= 30; x += 4) map.Item(MapItems.RespawnRed, x, Ground + 1, 87);
    }

    /// <summary>A wall across the whole map, with a gap for the gate.</summary>
    static void Wall(MapBuilder map, int z)
    {
        map.Box(1, Ground + 1, z, LastX - 1, Ground + 3, z, Blocks.StoneBrick);
        map.Clear(20, Ground + 1, z, 27, Ground + 3, z);
    }

    /// <summary>A wall that opens by itself, a lift beside the stairs, a bridge that a switch frees, and a door to the range.</summary>
    static void Machines(MapBuilder map)
    {
        const int wall = 22, fence = 64;
        map.Box(1, Ground + 1, wall, LastX - 1, Ground + 4, wall, Blocks.StoneBrick);
        map.Clear(22, Ground + 1, wall, 25, Ground + 4, wall);
        map.Area(AAType.doorVertical, 1, (22, Ground + 1, wall), (25, Ground + 4, wall), Blocks.Steel);
        map.Trigger(MapItems.Plate, TriggerType.on, 1, 23, Ground + 1, wall - 3, conditions: 1);

        map.Area(AAType.lift, 3, (31, Ground + 1, 31), (32, Terrace + 2, 32), on: true);

        map.Area(AAType.forceField, 2, (21, Ground + 1, 58), (26, Ground + 2, 58), Blocks.Glass, on: true);
        map.Trigger(MapItems.Switch, TriggerType.off, 2, 21, Ground + 1, 53, conditions: 2);

        map.Box(1, Ground + 1, fence, LastX - 1, Ground + 2, fence, Blocks.DarkPlanks);
        map.Clear(23, Ground + 1, fence, 24, Ground + 2, fence);
        map.Item(MapItems.DoubleDoor, 23, Ground + 1, fence, rotation: 1);
        map.Item(MapItems.Dummy, 17, Ground + 1, 68, rotation: 3);
    }

    static void Gate(MapBuilder map)
    {
        map.Floor(19, 96, 28, 105, Ground, Blocks.Marble);
        map.Box(17, Ground + 1, 102, 18, Ground + 7, 103, Blocks.StoneBrick);
        map.Box(29, Ground + 1, 102, 30, Ground + 7, 103, Blocks.StoneBrick);
        map.Box(17, Ground + 8, 102, 30, Ground + 8, 103, Blocks.StoneBrick);
        map.Box(19, Ground + 7, 103, 28, Ground + 7, 103, Blocks.BlueAwning);
        map.Item(MapItems.Lamp, 18, Ground + 9, 102);
        map.Item(MapItems.Lamp, 29, Ground + 9, 102);
        map.Tree(12, 98, Ground, 4, Blocks.Blossom);
        map.Tree(35, 97, Ground, 4, Blocks.Blossom);
    }
}
