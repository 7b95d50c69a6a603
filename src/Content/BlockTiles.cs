namespace Vantor.Content;

/// <summary>
/// The pictures that blocks show. An atlas is 8 x 8 tiles of 64 pixels, tile 0 at the top left, numbered row by row; a tile
/// without a name here is never seen.
/// </summary>
public static class BlockTiles
{
    public const int AtlasSide = 8, TilePixels = 64;

    /// <summary>The names under which the pictures of the atlases, of water and of lava are loaded.</summary>
    public static readonly string[] AtlasTextures = ["Blocks/Land", "Blocks/Clear", "Blocks/Works"];
    public const string WaterTexture = "Blocks/Water", LavaTexture = "Blocks/Lava";

    /// <summary>Atlas 0: land and town.</summary>
    public static readonly IReadOnlyDictionary<int, string> Land = new Dictionary<int, string>
    {
        [0] = "plain",              // what a map from elsewhere shows where it names a block that is not in the table
        [1] = "turf top",
        [2] = "turf side",          // earth with a fringe of grass along the upper edge
        [3] = "earth",
        [4] = "mud",
        [5] = "cobblestone",
        [6] = "gravel",
        [7] = "sand",
        [8] = "sandstone",
        [9] = "brick",
        [10] = "planks",
        [11] = "dark planks",
        [12] = "stone brick",
        [13] = "mossy stone brick",
        [14] = "floor tiles",       // cream, with joints
        [15] = "log end",
        [16] = "log bark",
        [17] = "paving",            // one large grey slab, kerbs and bridges
        [18] = "white plaster",
        [19] = "ochre plaster",
        [20] = "timber frame",      // white plaster between dark beams
        [21] = "rock",
        [22] = "roof tiles",        // red
        [23] = "slate",             // dark blue-grey roof
        [24] = "crate",             // planks with a frame and a cross
        [25] = "hay",
        [26] = "window",            // shutters and panes in white plaster; solid
        [27] = "door",              // dark wood with iron bands; solid
        [28] = "red awning",        // red and white stripes
        [29] = "blue awning",       // blue and white stripes
        [30] = "marble",
        [31] = "embers",            // glowing cracks in dark crust: it burns
        [32] = "dark grass",
        [33] = "flower meadow",     // grass with small flowers
        [34] = "cliff",             // rock in layers, for high walls
        [35] = "mossy cliff",
        [36] = "snow",
        [37] = "snow on rock side",
        [38] = "snow on earth side",
    };

    /// <summary>Atlas 1: what one can see through; alpha counts here.</summary>
    public static readonly IReadOnlyDictionary<int, string> Clear = new Dictionary<int, string>
    {
        [1] = "glass",              // a thin frame, almost clear panes
        [2] = "leaves",             // dense, with small holes
        [3] = "blossom",            // leaves in pink
        [4] = "grating",            // steel mesh, square holes
        [5] = "bars",               // upright iron bars
        [6] = "lattice",            // wooden garden lattice
    };

    /// <summary>Atlas 2: works and harbour.</summary>
    public static readonly IReadOnlyDictionary<int, string> Works = new Dictionary<int, string>
    {
        [1] = "concrete",
        [2] = "asphalt",
        [3] = "road line",          // asphalt with a white line along u in the middle
        [4] = "steel",              // blue-grey plate with rivets
        [5] = "red container",      // ribbed sheet metal
        [6] = "blue container",
        [7] = "green container",
        [8] = "hazard",             // yellow and black stripes
        [9] = "rust",
        [10] = "red floor",         // floor tiles in the red team's colour
        [11] = "blue floor",
        [12] = "vent",              // steel with slats
    };

    public static IReadOnlyDictionary<int, string> Of(int atlas) => atlas switch { 0 => Land, 1 => Clear, _ => Works };
}
