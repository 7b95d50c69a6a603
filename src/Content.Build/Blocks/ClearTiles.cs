namespace Vantor.Content.Build;

/// <summary>How the tiles that one sees through are drawn, by the names of <see cref="BlockTiles.Clear"/>.</summary>
static class ClearTiles
{
    const int Last = TilePicture.Side - 1;

    public static TilePicture Draw(string name, TilePicture tile) => name switch
    {
        "glass" => Glass(tile),
        "leaves" => Foliage(tile.Grain(Shades.Leaves, 2, 0.6f)),
        "blossom" => Foliage(tile.Grain(Shades.Blossom, 2, 0.6f).Specks(0x6FA84C, 0.08f)),
        "grating" => tile.Grain(Shades.Steel, rough: 0.3f).Holes((x, y) => x % 4 != 0 && y % 4 != 0),
        "bars" => tile.Grain(Shades.Asphalt, rough: 0.3f).Holes((x, y) => x % 5 > 1 && y is > 1 and < 14),
        "lattice" => tile.Streaks(Shades.Planks, upright: true).Holes((x, y) => (x + y) % 8 > 1 && (x - y + 16) % 8 > 1),
        _ => tile.Grain(Shades.Paving),
    };

    static TilePicture Glass(TilePicture tile)
    {
        tile.Paint((x, y) => (x + y) % 13 is 4 or 5 ? 0xE8F6FCu : 0xBFE3F0u, 0.28f);
        return tile.Paint((x, y) => x is 0 or Last || y is 0 or Last ? 0xD6E6EEu : null, 0.85f);
    }

    /// <summary>Small gaps and dark places between the leaves.</summary>
    static TilePicture Foliage(TilePicture tile)
    {
        for (var y = 0; y < TilePicture.Side; y++)
            for (var x = 0; x < TilePicture.Side; x++)
                if (tile.Chance(x, y, 30) < 0.16f) tile.Shade(x, y, 0.72f).Shade(x + 1, y + 1, 1.12f);
        return tile.Holes((x, y) => tile.Chance(x, y, 31) < 0.02f);
    }
}
