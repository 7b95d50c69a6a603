namespace Vantor.Game;

/// <summary>How one block type looks, or which map item its cells stand for.</summary>
/// <param name="type">0 a cube drawn from an atlas, 1 a map item.</param>
/// <param name="itemId">For a cube the tile on every face, or a set of tiles as a negative number; for a map item its number.</param>
/// <param name="atlas">Which atlas the tiles are in; negative for what is never drawn from one.</param>
public readonly record struct BlockType(int type, int itemId, int atlas)
{
    public const int Water = 128, Lava = 129, Embers = 256;

    public const int Cube = 0, Item = 1;

    /// <summary>The atlas number that the lava pass looks for.</summary>
    public const int LavaAtlas = -2;

    public static readonly BlockType None = new(Cube, 0, -1);
}
