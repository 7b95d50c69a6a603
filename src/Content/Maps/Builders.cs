using Vantor.Game;

namespace Vantor.Content;

/// <summary>The things that towns are made of.</summary>
public static class Builders
{
    /// <summary>
    /// A solid house: a stone foot, walls with windows, and a pitched roof along its longer side. <paramref name="floor"/> is the
    /// block under its feet.
    /// </summary>
    public static void House(this MapBuilder map, int x0, int z0, int x1, int z1, int floor, int height, int wall, int roof)
    {
        map.Box(x0, floor + 1, z0, x1, floor + 1, z1, Blocks.StoneBrick);
        map.Box(x0, floor + 2, z0, x1, floor + height, z1, wall);
        if (wall != Blocks.Brick)
            foreach (var (x, z) in new[] { (x0, z0), (x0, z1), (x1, z0), (x1, z1) })
                map.Box(x, floor + 2, z, x, floor + height, z, Blocks.DarkPlanks);
        map.Openings(x0, z0, x1, z1, floor + Math.Min(height, 3));
        map.Roof(x0, z0, x1, z1, floor + height + 1, roof);
        var chimney = roof == Blocks.RoofTiles ? Blocks.StoneBrick : Blocks.Brick;
        map.Box(x0 + 1, floor + height + 1, z0 + 1, x0 + 1, floor + height + 2, z0 + 1, chimney);
    }

    /// <summary>
    /// A house whose room one can enter: by two gaps in its longer walls, and seen from above, since everything over the heads gives way.
    /// </summary>
    /// <param name="gap">How wide they are: 1 or 2.</param>
    /// <param name="doors">In maps for one player: those of others wouldn't see them move.</param>
    public static void Hall(this MapBuilder map, int x0, int z0, int x1, int z1, int floor, int wall, int roof, int ground, int gap = 2, bool doors = false)
    {
        const int height = 3, head = 2;
        map.House(x0, z0, x1, z1, floor, height, wall, roof);
        map.Clear(x0 + 1, floor + 1, z0 + 1, x1 - 1, floor + height, z1 - 1);
        map.Floor(x0, z0, x1, z1, floor, ground);
        var (middleX, middleZ) = ((x0 + x1) / 2, (z0 + z1) / 2);
        if (x1 - x0 >= z1 - z0) Gaps(middleX, z0, middleX + gap - 1, z1, rotation: 1);
        else Gaps(x0, middleZ, x1, middleZ + gap - 1, rotation: 0);
        map.OpenTop(x0, floor + head + 1, z0, x1, floor + height + 1 + Math.Max(1, Math.Min(x1 - x0, z1 - z0) / 4), z1, floor);

        // Through the whole house: between its walls there is nothing to clear.
        void Gaps(int fromX, int fromZ, int toX, int toZ, int rotation)
        {
            map.Clear(fromX, floor + 1, fromZ, toX, floor + head, toZ);
            if (!doors) return;
            var door = gap == 1 ? MapItems.Door : MapItems.DoubleDoor;
            map.Item(door, fromX, floor + 1, fromZ, rotation);
            map.Item(door, rotation == 0 ? toX : fromX, floor + 1, rotation == 0 ? fromZ : toZ, rotation);
        }
    }

    /// <summary>Windows in every wall and a door in the middle of the longer ones.</summary>
    static void Openings(this MapBuilder map, int x0, int z0, int x1, int z1, int y)
    {
        for (var x = x0 + 2; x <= x1 - 2; x += 3)
        {
            map.Set(x, y, z0, Blocks.Window);
            map.Set(x, y, z1, Blocks.Window);
        }
        for (var z = z0 + 2; z <= z1 - 2; z += 3)
        {
            map.Set(x0, y, z, Blocks.Window);
            map.Set(x1, y, z, Blocks.Window);
        }
        var (doorX, doorZ) = ((x0 + x1) / 2, (z0 + z1) / 2);
        if (x1 - x0 >= z1 - z0)
        {
            map.Box(doorX, y - 2, z0, doorX, y - 1, z0, Blocks.Door);
            map.Box(doorX, y - 2, z1, doorX, y - 1, z1, Blocks.Door);
            return;
        }
        map.Box(x0, y - 2, doorZ, x0, y - 1, doorZ, Blocks.Door);
        map.Box(x1, y - 2, doorZ, x1, y - 1, doorZ, Blocks.Door);
    }

    /// <summary>Rises half a block a cell from both long sides and is flat where they meet.</summary>
    public static void Roof(this MapBuilder map, int x0, int z0, int x1, int z1, int y, int type)
    {
        var alongX = x1 - x0 >= z1 - z0;
        var (low, high) = alongX ? (z0, z1) : (x0, x1);
        var (upFromLow, upFromHigh) = alongX ? (Heading.North, Heading.South) : (Heading.East, Heading.West);
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
            {
                var at = alongX ? z : x;
                var step = Math.Min(at - low, high - at);
                var isMiddle = at - low == high - at;
                var up = at - low <= high - at ? upFromLow : upFromHigh;
                var ramp = step % 2 == 0 ? BlockShapes.LowRamp : BlockShapes.HighRamp;
                if (step > 1) map.Box(x, y, z, x, y + step / 2 - 1, z, type);
                if (!isMiddle) map.Set(x, y + step / 2, z, type, ramp + (int)up);
                else if (step % 2 == 1) map.Set(x, y + step / 2, z, type, BlockShapes.LowerSlab);
            }
    }

    /// <summary>Which grass grows at a place: in patches, with flowers here and there.</summary>
    public static int GrassAt(int x, int z)
    {
        if (Noise.Hills(x * 0.12f, z * 0.12f, 61) > 0.58f) return Blocks.DarkGrass;
        return Noise.Dot(x, z, 62) < 0.05f + Math.Max(0, Noise.At(x * 0.1f, z * 0.1f, 63) - 0.6f) ? Blocks.Meadow : Blocks.Grass;
    }

    public static void Lawn(this MapBuilder map, int x0, int z0, int x1, int z1, int y)
    {
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
                map.Set(x, y, z, GrassAt(x, z));
    }

    /// <summary>A floor with worn places.</summary>
    public static void Pave(this MapBuilder map, int x0, int z0, int x1, int z1, int y, int stone, int worn)
    {
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
            {
                var isWorn = Noise.Hills(x * 0.13f, z * 0.13f, 5) > 0.63f;
                var grown = worn == Blocks.Grass ? GrassAt(x, z) : worn;
                map.Set(x, y, z, isWorn ? grown : stone);
            }
    }

    /// <summary>A trunk and a round crown above the heads.</summary>
    public static void Tree(this MapBuilder map, int x, int z, int floor, int trunk = 4, int leaves = Blocks.Leaves, int radius = 2)
    {
        for (var dx = -radius; dx <= radius; dx++)
            for (var dz = -radius; dz <= radius; dz++)
                for (var dy = -1; dy <= radius; dy++)
                {
                    var isInCrown = dx * dx + dz * dz + dy * dy * 1.4f <= radius * radius + 0.6f;
                    var (leafX, leafY, leafZ) = (x + dx, floor + trunk + dy, z + dz);
                    if (isInCrown && map.Get(leafX, leafY, leafZ) == Blocks.Air) map.Set(leafX, leafY, leafZ, leaves);
                }
        map.Box(x, floor + 1, z, x, floor + trunk, z, Blocks.Log);
    }

    /// <summary>Its crown is small and low: the players look down on it, and past it at whoever stands behind.</summary>
    public static void Palm(this MapBuilder map, int x, int z, int floor)
    {
        map.Box(x, floor + 1, z, x, floor + 4, z, Blocks.Log, BlockShapes.Post);
        map.Set(x, floor + 5, z, Blocks.Leaves);
        foreach (var (dx, dz, up) in ((int, int, Heading)[])[(1, 0, Heading.West), (-1, 0, Heading.East), (0, 1, Heading.South), (0, -1, Heading.North)])
            map.Set(x + dx, floor + 5, z + dz, Blocks.Leaves, BlockShapes.HighRamp + (int)up);
    }

    /// <summary>A lantern on a post.</summary>
    public static void LampPost(this MapBuilder map, int x, int z, int floor)
    {
        map.Box(x, floor + 1, z, x, floor + 2, z, Blocks.DarkPlanks, BlockShapes.Post);
        map.Item(MapItems.Lamp, x, floor + 3, z);
    }

    /// <summary>Cloth on two posts over a stall; open towards <paramref name="open"/>.</summary>
    public static void Stall(this MapBuilder map, int x0, int z0, int x1, int z1, int floor, Heading open, int cloth)
    {
        var (backX0, backZ0, backX1, backZ1) = open switch
        {
            Heading.South => (x0, z1, x1, z1),
            Heading.North => (x0, z0, x1, z0),
            Heading.West => (x1, z0, x1, z1),
            _ => (x0, z0, x0, z1),
        };
        map.Box(backX0, floor + 1, backZ0, backX1, floor + 1, backZ1, Blocks.Crate);
        map.Box(backX0, floor + 2, backZ0, backX1, floor + 2, backZ1, cloth, BlockShapes.LowRamp + 3 - (int)open);
    }

    /// <summary>A loaded hay cart, higher than a man: nobody looks past it along a street.</summary>
    public static void Cart(this MapBuilder map, int x, int z, int floor)
    {
        map.Box(x, floor + 1, z, x + 4, floor + 1, z + 2, Blocks.DarkPlanks);
        map.Box(x, floor + 2, z, x + 3, floor + 2, z + 2, Blocks.Hay);
        map.Box(x + 1, floor + 3, z, x + 2, floor + 3, z + 2, Blocks.Hay, BlockShapes.LowerSlab);
    }

    /// <summary>A hedge, a low wall or a row of crates that covers a crouching figure.</summary>
    public static void Cover(this MapBuilder map, int x0, int z0, int x1, int z1, int floor, int type, int height = 1) =>
        map.Box(x0, floor + 1, z0, x1, floor + height, z1, type);

    /// <summary>A stone trough with a low bush.</summary>
    public static void Planter(this MapBuilder map, int x, int z, int floor)
    {
        map.Set(x, floor + 1, z, Blocks.StoneBrick);
        map.Set(x, floor + 2, z, Blocks.Leaves, BlockShapes.LowerSlab);
    }

    public static void Planters(this MapBuilder map, int floor, params ReadOnlySpan<(int X, int Z)> places)
    {
        foreach (var (x, z) in places) map.Planter(x, z, floor);
    }

    /// <summary>
    /// Flowers and bushes behind a kerb, from wall to wall. Along the southern and the northern edge they keep everybody where the
    /// view still has ground before it.
    /// </summary>
    public static void Verge(this MapBuilder map, int bedZ, int kerbZ, int floor, int kerb)
    {
        for (var x = 1; x < map.SizeX - 1; x++)
        {
            map.Set(x, floor + 1, kerbZ, kerb);
            map.Set(x, floor + 1, bedZ, GrassAt(x * 3, bedZ));
            var plant = Noise.Hills(x * 0.23f, bedZ, 19);
            if (plant > 0.52f) map.Set(x, floor + 2, bedZ, plant > 0.7f ? Blocks.Blossom : Blocks.Leaves, BlockShapes.LowerSlab);
        }
    }

    /// <summary>
    /// Rock with ledges up to the top of the world. In the south and the north they begin above the eyes of the players: the view
    /// comes from there, and only boulders at the foot don't stand in its way. Beside, a ledge keeps everybody out of the niches,
    /// where the rock would be before his eyes.
    /// </summary>
    /// <param name="highest">The highest ground at their foot, if that isn't the floor.</param>
    public static void Cliffs(this MapBuilder map, int floor, int depth, int seed, int? highest = null)
    {
        var overhead = 16 + (highest ?? floor) - floor;
        for (var x = 0; x < map.SizeX; x++)
            for (var z = 0; z < map.SizeZ; z++)
            {
                var inward = Math.Min(Math.Min(x, map.SizeX - 1 - x), Math.Min(z, map.SizeZ - 1 - z));
                if (inward > depth) continue;
                var isBeside = inward == Math.Min(x, map.SizeX - 1 - x);
                var bulge = Noise.Hills(x * 0.11f, z * 0.11f, seed) * (depth + 2) - 0.5f;
                var foot = floor + 1;
                while (map.Get(x, foot, z) is not (Blocks.Air or Blocks.Water)) foot++;
                for (var y = inward == 0 ? 0 : floor + 1; y < map.SizeY; y++)
                {
                    if (!IsRock(y)) continue;
                    var top = !IsRock(y + 1) && map.Get(x, y + 1, z) != Blocks.Water;
                    map.Set(x, y, z, top ? Blocks.Turf : FaceOfCliff(x + z, y, seed + 5));
                }

                bool IsRock(int y) => inward < bulge - Recess(y) || inward == 0 || isBeside && y == foot;

                float Recess(int y)
                {
                    var height = y - floor;
                    if (isBeside) return height / 5 * 0.9f;
                    return height < overhead ? height * 1.3f : (height - overhead) / 5 * 0.9f;
                }
            }
    }

    static int FaceOfCliff(int along, int y, int seed) =>
        Noise.Hills(along * 0.16f, y * 0.16f, seed) > 0.64f ? Blocks.MossyCliff : Blocks.Cliff;
}
