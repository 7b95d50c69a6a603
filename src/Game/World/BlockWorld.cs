namespace Vantor.Game;

/// <summary>The block world of the running battle.</summary>
public static class BlockWorld
{
    public static WorldCubes? WCS { get; set; }
    public static BlockAssets? ASS { get; set; }
}
