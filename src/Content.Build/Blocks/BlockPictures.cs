using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>Draws the atlases of the blocks, water and lava.</summary>
static class BlockPictures
{
    /// <summary>The pictures by the names under which the game loads them.</summary>
    public static IEnumerable<(string Name, Texture Picture)> Draw()
    {
        yield return (BlockTiles.AtlasTextures[0], Atlas(BlockTiles.Land, LandTiles.Draw));
        yield return (BlockTiles.AtlasTextures[1], Atlas(BlockTiles.Clear, ClearTiles.Draw));
        yield return (BlockTiles.AtlasTextures[2], Atlas(BlockTiles.Works, WorksTiles.Draw));
        yield return (BlockTiles.WaterTexture, Whole(new TilePicture(71).Streaks(Shades.Water, upright: false, 4), 0.72f));
        yield return (BlockTiles.LavaTexture, Whole(new TilePicture(72).Grain(Shades.Lava, 4, 0.3f), 1));
    }

    static Texture Atlas(IReadOnlyDictionary<int, string> tiles, Func<string, TilePicture, TilePicture> draw)
    {
        const int side = BlockTiles.AtlasSide * BlockTiles.TilePixels;
        var pixels = new Color32[side * side];
        foreach (var (tile, name) in tiles)
        {
            var (row, column) = Math.DivRem(tile, BlockTiles.AtlasSide);
            var picture = draw(name, new TilePicture(tile + 1));
            Copy(picture, pixels, side, column * BlockTiles.TilePixels, row * BlockTiles.TilePixels, alpha: 1);
        }
        return new Texture(side, side, pixels);
    }

    static Texture Whole(TilePicture picture, float alpha)
    {
        var pixels = new Color32[BlockTiles.TilePixels * BlockTiles.TilePixels];
        Copy(picture, pixels, BlockTiles.TilePixels, 0, 0, alpha);
        return new Texture(BlockTiles.TilePixels, BlockTiles.TilePixels, pixels);
    }

    /// <summary>Enlarges a tile into its place; places count from the upper left, the rows of a texture from below.</summary>
    static void Copy(TilePicture picture, Color32[] to, int side, int left, int top, float alpha)
    {
        const int scale = BlockTiles.TilePixels / TilePicture.Side;
        for (var y = 0; y < BlockTiles.TilePixels; y++)
            for (var x = 0; x < BlockTiles.TilePixels; x++)
            {
                var pixel = picture[x / scale, y / scale];
                to[(side - 1 - top - y) * side + left + x] = pixel with { A = (byte)(pixel.A * alpha) };
            }
    }
}
