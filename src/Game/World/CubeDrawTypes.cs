namespace Vantor.Game;

/// <summary>How a block type is drawn.</summary>
public enum CubeDrawTypes : byte
{
    solid, transparent, water, lava,
    /// <summary>Never, and it hides no neighbour's face.</summary>
    none,
}
