using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The look of the blocks and the map items, as every battle map uses them.</summary>
public static class BlockContent
{
    public const int Noon = 0, Evening = 1, Night = 2;

    public static readonly Sky[] Skies =
    [
        new(Color.White, 1, Color.Hex(0xB3D6F5), 0.0045f),
        new(new Color(1, 0.72f, 0.4f), 0.84f, Color.Hex(0xF0B08A), 0.006f),
        new(new Color(0.8f, 0.9f, 1), 0.25f, Color.Hex(0x27344E), 0.009f),
    ];

    /// <summary>What is left of a colour in full shade.</summary>
    static readonly Color shade = new(0.5f, 0.54f, 0.66f);

    public static BlockAssets Load() => new()
    {
        cubesMat =
        [
            Atlas(0, MaterialKind.Lit),
            Atlas(BlockAssets.TransparentAtlas, MaterialKind.Transparent),
            Atlas(2, MaterialKind.Lit),
        ],
        waterAnimMat = new Material(MaterialKind.Water, Picture(BlockTiles.WaterTexture, repeats: true))
        {
            Name = "water",
            Flow = new(0.03f, 0.02f),
            Shade = shade,
        },
        lavaMat = new Material(MaterialKind.Unlit, Picture(BlockTiles.LavaTexture, repeats: true))
        {
            Name = "lava",
            Flow = new(0.01f, 0.015f),
        },
        blockTypes = Blocks.Table(),
        mapColours = Blocks.MapColours(),
        skies = Skies,
        gameItemsGO = MapItems.Templates(),
    };

    static Material Atlas(int atlas, MaterialKind kind) =>
        new(kind, Picture(BlockTiles.AtlasTextures[atlas])) { Name = BlockTiles.AtlasTextures[atlas], Shade = shade };

    static Texture? Picture(string name, bool repeats = false)
    {
        var picture = Assets.Load<Texture>(name);
        if (picture is null)
        {
            Log.Error($"The picture {name} is missing.");
            return null;
        }
        (picture.Shrinks, picture.Repeat) = (true, repeats);
        return picture;
    }
}
