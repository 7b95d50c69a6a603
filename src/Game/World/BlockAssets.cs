using Vantor.Engine;

namespace Vantor.Game;

/// <summary>How the blocks of a map look and which templates its map items are made from.</summary>
public sealed class BlockAssets : IAsset
{
    public const int Atlases = 3, TransparentAtlas = 1;

    /// <summary>One material for each atlas: 0 and 2 carry solid blocks, 1 those that can be seen through.</summary>
    public required Material[] cubesMat;
    public required Material waterAnimMat;
    public required Material lavaMat;

    /// <summary>By block type; at least the 257 that have a way of being drawn.</summary>
    public required BlockType[] blockTypes;

    /// <summary>By block type: how it looks on the map's picture.</summary>
    public Color[] mapColours = [];

    /// <summary>By the skybox number of a map; the first one serves every number beyond the list.</summary>
    public required Sky[] skies;

    /// <summary>The templates of the map items by item number; empty where there is none.</summary>
    public required Template?[] gameItemsGO;
}
