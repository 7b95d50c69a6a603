namespace Vantor.Content.Build;

/// <summary>How the tiles of works and harbour are drawn, by the names of <see cref="BlockTiles.Works"/>.</summary>
static class WorksTiles
{
    const int Last = TilePicture.Side - 1;

    public static TilePicture Draw(string name, TilePicture tile) => name switch
    {
        "concrete" => tile.Grain(Shades.Concrete, 8, 0.35f).ShadeJoint(0.92f),
        "asphalt" => tile.Grain(Shades.Asphalt, 2, 0.7f),
        "road line" => RoadLine(tile.Grain(Shades.Asphalt, 2, 0.7f)),
        "steel" => Rivets(tile.Grain(Shades.Steel, 8, 0.25f).Raise(0, 0, Last, Last, 0.16f)),
        "red container" => Ribs(tile, 0xB8432F),
        "blue container" => Ribs(tile, 0x2F6FB8),
        "green container" => Ribs(tile, 0x3F8F5E),
        "hazard" => Stripes(tile).Specks(0xC9A23A, 0.03f).Raise(0, 0, Last, Last, 0.08f),
        "rust" => tile.Grain(Shades.Rust, 4, 0.5f).Specks(0x5F7286, 0.06f).Courses(8, 16, 0.8f, 0.06f, 0.06f),
        "red floor" => Glazed(tile, [0xB9503F, 0xC25947, 0xCB6350]),
        "blue floor" => Glazed(tile, [0x3F74B8, 0x487EC2, 0x5288CC]),
        "vent" => Slats(tile.Grain(Shades.Steel, 8, 0.2f)),
        _ => tile.Grain(Shades.Concrete),
    };

    /// <summary>White paint, worn off in places.</summary>
    static TilePicture RoadLine(TilePicture tile) => tile.Paint((x, y) => y is 7 or 8 && tile.Chance(x, y, 40) > 0.08f ? 0xE6E4DCu : null);

    static TilePicture Stripes(TilePicture tile) => tile.Paint((x, y) => (x + y) % 16 < 8 ? 0xEDB92Eu : 0x2B2E34u);

    static TilePicture Rivets(TilePicture tile)
    {
        foreach (var (x, y) in new[] { (2, 2), (13, 2), (2, 13), (13, 13) }) tile.Shade(x, y, 1.35f).Shade(x + 1, y + 1, 0.7f);
        return tile;
    }

    /// <summary>Corrugated sheet between two rails.</summary>
    static TilePicture Ribs(TilePicture tile, uint colour)
    {
        float[] rib = [1.14f, 1.04f, 0.92f, 0.78f];
        tile.Rect(0, 0, Last, Last, colour);
        for (var x = 0; x < TilePicture.Side; x++) tile.ShadeColumn(x, rib[x % rib.Length]);
        tile.Rect(0, 0, Last, 0, colour).Shade(0, 0, Last, 0, 1.16f);
        tile.Rect(0, Last, Last, Last, colour).Shade(0, Last, Last, Last, 0.72f);
        for (var y = 0; y < TilePicture.Side; y++)
            for (var x = 0; x < TilePicture.Side; x++)
                if (tile.Chance(x, y, 41) < 0.025f) tile.Shade(x, y, 0.8f);
        return tile;
    }

    /// <summary>A glazed tile in a frame of stone: without it a blue floor would be taken for water.</summary>
    static TilePicture Glazed(TilePicture tile, uint[] shades)
    {
        tile.Grain(shades, 8, 0.25f).Raise(1, 1, Last - 1, Last - 1, 0.1f);
        return tile.Paint((x, y) => x is 0 or Last || y is 0 or Last ? Shades.Paving[(x + y) / 4 % 2 + 1] : null);
    }

    static TilePicture Slats(TilePicture tile)
    {
        for (var y = 2; y < Last - 1; y += 3) tile.Shade(2, y, 13, y, 1.2f).Shade(2, y + 1, 13, y + 1, 0.5f);
        return tile.Raise(0, 0, Last, Last, 0.14f);
    }
}
