namespace Vantor.Content.Build;

/// <summary>How the tiles of land and town are drawn, by the names of <see cref="BlockTiles.Land"/>.</summary>
static class LandTiles
{
    const int Last = TilePicture.Side - 1, Half = TilePicture.Side / 2;

    public static TilePicture Draw(string name, TilePicture tile) => name switch
    {
        "turf top" => tile.Grain(Shades.Turf, 2, 0.8f).Specks(0x82C455, 0.04f),
        "dark grass" => tile.Grain(Shades.DarkTurf, 2, 0.8f).Specks(0x6BAF45, 0.05f),
        "flower meadow" => Flowers(tile.Grain(Shades.Turf, 2, 0.8f)),
        "turf side" => Fringe(tile.Grain(Shades.Earth), Shades.Turf),
        "earth" => tile.Grain(Shades.Earth).Specks(0x6C472E, 0.05f),
        "mud" => tile.Grain(Shades.Mud),
        "cobblestone" => Cobbles(tile.Grain(Shades.Rock, rough: 0.3f)),
        "gravel" => tile.Grain(Shades.Gravel, 2, 0.85f).Specks(0x78726B, 0.08f),
        "sand" => tile.Grain(Shades.Sand, 2, 0.75f),
        "sandstone" => tile.Streaks(Shades.Sandstone, upright: false, 8).Courses(8, 16, 0.82f, 0.07f, 0.06f),
        "brick" => Joints(tile.Grain(Shades.Brick, 4, 0.5f).Courses(4, 8, 1, 0.07f, 0.2f), 4, 8, 0xA06C58),
        "planks" => tile.Streaks(Shades.Planks, upright: false).Boards(4),
        "dark planks" => tile.Streaks(Shades.DarkPlanks, upright: false).Boards(4),
        "stone brick" => tile.Grain(Shades.Rock, rough: 0.3f).Courses(8, 16, 0.72f),
        "mossy stone brick" => Moss(tile.Grain(Shades.Rock, rough: 0.3f).Courses(8, 16, 0.72f)),
        "floor tiles" => tile.Grain(Shades.Floor, rough: 0.25f).Raise(0, 0, Last - 1, Last - 1, 0.05f).ShadeJoint(0.84f),
        "log end" => Rings(tile),
        "log bark" => tile.Streaks(Shades.Bark, upright: true, 5).ShadeColumn(3, 0.85f).ShadeColumn(9, 0.85f).ShadeColumn(13, 0.9f),
        "paving" => tile.Grain(Shades.Paving, rough: 0.3f).Raise(0, 0, Last, Last, 0.08f),
        "white plaster" => tile.Grain(Shades.WhitePlaster, 8, 0.25f),
        "ochre plaster" => tile.Grain(Shades.OchrePlaster, 8, 0.25f),
        "timber frame" => Frame(tile.Grain(Shades.WhitePlaster, 8, 0.25f)),
        "rock" => Cracks(tile.Grain(Shades.PlainRock, 4, 0.6f)),
        "cliff" => Layers(tile),
        "mossy cliff" => MossyLedge(Layers(tile)),
        "roof tiles" => tile.Grain(Shades.RoofTiles, 4, 0.2f).Courses(4, 4, 0.78f, 0.07f, 0.06f),
        "slate" => tile.Grain(Shades.Slate, rough: 0.3f).Courses(4, 8, 0.76f, 0.08f, 0.16f),
        "crate" => Crate(tile.Streaks(Shades.Planks, upright: false).Boards(4, 0.74f)),
        "hay" => tile.Streaks(Shades.Hay, upright: false, 4).ShadeColumn(4, 0.7f).ShadeColumn(11, 0.7f),
        "window" => Window(tile),
        "door" => Door(tile),
        "red awning" => Stripes(tile, 0xD8503F),
        "blue awning" => Stripes(tile, 0x3F86D6),
        "marble" => Veins(tile.Grain(Shades.Marble, 8, 0.2f)).Raise(0, 0, Last, Last, 0.05f),
        "embers" => Embers(tile),
        "snow" => tile.Grain(Shades.Snow, 8, 0.3f),
        "snow on rock side" => Fringe(Cracks(tile.Grain(Shades.PlainRock, 4, 0.6f)), Shades.Snow),
        "snow on earth side" => Fringe(tile.Grain(Shades.Earth), Shades.Snow),
        _ => tile.Grain(Shades.Rock).Raise(0, 0, Last, Last),
    };

    /// <summary>What grows or lies on top hangs a little over the edge.</summary>
    static TilePicture Fringe(TilePicture tile, uint[] cover)
    {
        tile.Paint((x, y) => y < Depth(x) ? cover[(int)(tile.Chance(x, y, 21) * cover.Length * 0.999f)] : null);
        for (var x = 0; x < TilePicture.Side; x++) tile.Shade(x, Depth(x), 0.8f);
        return tile;

        int Depth(int x) => 3 + (int)(tile.Chance(x, 0, 20) * 3.2f);
    }

    static TilePicture Flowers(TilePicture tile)
    {
        const uint white = 0xF6F1E4, yellow = 0xF2C84B, pink = 0xE58AA8;
        foreach (var (x, y, colour) in new[] { (3, 4, white), (11, 2, yellow), (7, 10, white), (13, 12, pink), (2, 13, yellow) })
            tile.Shade(x - 1, y + 1, x + 1, y + 1, 0.84f).Rect(x, y, x + 1, y, colour);
        return tile;
    }

    /// <summary>Layers that run on through all tiles, with broken edges.</summary>
    static TilePicture Layers(TilePicture tile)
    {
        float[] layers = [0.94f, 0.97f, 1.03f, 1.05f, 1, 0.96f, 0.9f, 0.99f, 1.04f, 1.06f, 1.02f, 0.97f, 0.92f, 0.98f, 1.02f, 0.99f];
        tile.Grain([0x7A8089, 0x7F858E, 0x848A93, 0x898F98], 2, 0.8f);
        for (var y = 0; y < TilePicture.Side; y++)
            for (var x = 0; x < TilePicture.Side; x++)
            {
                var shift = (int)(tile.Chance(x / 4, 0, 28) * 2);
                tile.Shade(x, y, layers[y + shift & Last]);
            }
        return tile;
    }

    /// <summary>Adds moss, most of it in a band below the upper edge.</summary>
    static TilePicture MossyLedge(TilePicture tile) =>
        tile.Paint((x, y) => tile.Chance(x / 2, y, 27) + (y is > 4 and < 9 ? 0.25f : 0) > 0.86f ? Shades.Moss[x & 3] : null);

    /// <summary>Round stones: each pixel belongs to the nearest of a few places, and the borders between them are joints.</summary>
    static TilePicture Cobbles(TilePicture tile)
    {
        (int X, int Y)[] stones = [(2, 2), (7, 1), (12, 3), (4, 7), (10, 7), (15, 8), (1, 11), (7, 12), (12, 12)];
        for (var y = 0; y < TilePicture.Side; y++)
            for (var x = 0; x < TilePicture.Side; x++)
            {
                var (nearest, second, which) = (99f, 99f, 0);
                for (var i = 0; i < stones.Length; i++)
                {
                    var distance = MathF.Sqrt(Around(x - stones[i].X) + Around(y - stones[i].Y) * 1.2f);
                    if (distance < nearest) (second, nearest, which) = (nearest, distance, i);
                    else if (distance < second) second = distance;
                }
                var isJoint = second - nearest < 0.9f;
                var isLit = Wrapped(x - stones[which].X) + Wrapped(y - stones[which].Y) < -1;
                var stone = (isLit ? 1.08f : 0.98f) + (which % 3 - 1) * 0.05f;
                tile.Shade(x, y, isJoint ? 0.7f : stone);
            }
        return tile;

        static int Wrapped(int d) => (d + 8 & 15) - 8;
        static float Around(int d) => Wrapped(d) * Wrapped(d);
    }

    /// <summary>Gives the gaps between stones a colour of their own.</summary>
    static TilePicture Joints(TilePicture tile, int height, int length, uint colour) =>
        tile.Paint((x, y) => y % height == height - 1 || (x + y / height % 2 * length / 2) % length == length - 1 ? colour : null);

    /// <summary>Adds moss, most of it in the joints.</summary>
    static TilePicture Moss(TilePicture tile) => tile.Paint((x, y) =>
    {
        var isMossy = tile.Chance(x / 2, y, 22) + (y % 8 > 5 ? 0.22f : 0) > 0.9f;
        return isMossy ? Shades.Moss[(int)(tile.Chance(x, y, 23) * 2.9f)] : null;
    });

    static TilePicture Cracks(TilePicture tile)
    {
        foreach (var (x, y, length, down) in new[] { (2, 4, 5, 1), (9, 2, 4, -1), (11, 10, 5, 1), (4, 12, 4, -1) })
            for (var i = 0; i < length; i++)
            {
                tile.Shade(x + i, y + i / 2 * down, 0.88f);
                tile.Shade(x + i, y + i / 2 * down + 1, 1.05f);
            }
        return tile;
    }

    static TilePicture Rings(TilePicture tile) => tile.Paint((x, y) =>
    {
        var (dx, dy) = (x - Last / 2f, y - Last / 2f);
        var ring = Math.Max(Math.Abs(dx), Math.Abs(dy)) + MathF.Sqrt(dx * dx + dy * dy);
        if (ring > 15) return Shades.Bark[1];
        return (int)ring / 2 % 2 == 0 ? Shades.Planks[1] : Shades.Planks[3];
    });

    /// <summary>Whether a pixel belongs to the two outermost ones of its side.</summary>
    static bool IsFrame(int x, int y) => x is < 2 or > Last - 2 || y is < 2 or > Last - 2;

    static TilePicture Frame(TilePicture tile)
    {
        tile.Paint((x, y) => IsFrame(x, y) || Math.Abs(x + y - Last) < 2 ? Shades.DarkPlanks[(int)(tile.Chance(x, y, 24) * 3)] : null);
        return tile.Shade(0, 0, Last, 0, 1.15f).Shade(2, 2, 13, 2, 0.9f);
    }

    static TilePicture Crate(TilePicture tile)
    {
        tile.Paint((x, y) => Math.Abs(x - y) < 2 ? Shades.Planks[2] : null);
        for (var i = 2; i < Last - 1; i++) tile.Shade(i - 1, i + 1, 0.72f);
        tile.Paint((x, y) => IsFrame(x, y) ? Shades.Planks[x + y & 1 | 2] : null);
        tile.Raise(0, 0, Last, Last, 0.16f).Shade(2, 2, 13, 2, 0.72f).Shade(2, 3, 2, 13, 0.78f);
        foreach (var (x, y) in new[] { (1, 1), (14, 1), (1, 14), (14, 14) }) tile.Shade(x, y, 0.55f);
        return tile;
    }

    static TilePicture Window(TilePicture tile)
    {
        tile.Streaks(Shades.DarkPlanks, upright: true).Rect(2, 2, 13, 13, 0x8FB9D4);
        tile.Paint((x, y) => x is > 1 and < 14 && y is > 1 and < 14 && (x + y) % 11 < 3 ? 0xB4D5E8u : null);
        tile.Rect(7, 2, 8, 13, 0xEDE7DA).Rect(2, 7, 13, 7, 0xEDE7DA).Shade(2, 2, 13, 2, 0.72f).Shade(2, 3, 2, 13, 0.82f);
        return tile.Raise(0, 0, Last, Last, 0.12f);
    }

    static TilePicture Door(TilePicture tile)
    {
        tile.Streaks(Shades.DarkPlanks, upright: true);
        for (var x = 3; x < Last; x += 4) tile.ShadeColumn(x, 0.68f);
        tile.Rect(0, 3, Last, 4, 0x3A3F47).Rect(0, 11, Last, 12, 0x3A3F47).Shade(0, 3, Last, 3, 1.3f).Shade(0, 11, Last, 11, 1.3f);
        foreach (var x in new[] { 1, 5, 9, 13 }) tile.Rect(x, 3, x, 3, 0x8A919A).Rect(x, 11, x, 11, 0x8A919A);
        return tile;
    }

    static TilePicture Stripes(TilePicture tile, uint colour)
    {
        tile.Paint((x, _) => x / 4 % 2 == 0 ? colour : 0xF4EFE6u);
        for (var x = 3; x < TilePicture.Side; x += 4) tile.ShadeColumn(x, 0.9f);
        return tile.Shade(0, Last - 1, Last, Last, 0.88f);
    }

    static TilePicture Veins(TilePicture tile)
    {
        for (var x = 0; x < TilePicture.Side; x++)
        {
            var y = 3 + x / 2 + (int)(tile.Chance(x / 3, 0, 25) * 3);
            tile.Shade(x, y, 0.94f).Shade(x, y + Half, 0.97f);
        }
        return tile;
    }

    static TilePicture Embers(TilePicture tile)
    {
        tile.Grain([0x2B2422, 0x382C28, 0x46342D]);
        return tile.Paint((x, y) =>
        {
            var toCrack = Math.Min(Math.Abs((x * 3 + y * 2) % 13 - 4), Math.Abs((x * 2 + 16 - y) % 11 - 5));
            if (toCrack == 0) return 0xFFB13A;
            return toCrack == 1 && tile.Chance(x, y, 26) > 0.4f ? 0xE2572Bu : null;
        });
    }
}
