using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Every block that a map can be built of. How a type is drawn and what it is to walk on follows from its number:
/// 1 to 63, 75 to 95 and 130 to 153 are solid (atlas 0 or 2), 64 to 74 can be seen through (atlas 1).
/// </summary>
public static class Blocks
{
    public const int
        Air = 0, Turf = 1, Earth = 2, Rock = 3, Sand = 4, Gravel = 5, Log = 6, Planks = 7, DarkPlanks = 8, Brick = 9, Cobblestone = 10,
        StoneBrick = 11, MossyBrick = 12, FloorTiles = 13, Paving = 14, WhitePlaster = 15, OchrePlaster = 16, TimberFrame = 17, RoofTiles = 18,
        Slate = 19, SnowOnRock = 20, SnowOnEarth = 21, Snow = 22, Sandstone = 23, Crate = 24, Hay = 25, Mud = 26, Window = 27, Door = 28,
        RedAwning = 29, BlueAwning = 30, Marble = 31, Grass = 32, DarkGrass = 33, Meadow = 34, Cliff = 35, MossyCliff = 36,
        Glass = 64, Leaves = 65, Blossom = 66, Grating = 67, Bars = 68, Lattice = 69,
        Water = 128, Lava = 129,
        Concrete = 130, Asphalt = 131, RoadLine = 132, Steel = 133, RedContainer = 134, BlueContainer = 135, GreenContainer = 136, Hazard = 137,
        Rust = 138, RedFloor = 139, BlueFloor = 140, Vent = 141,
        Embers = 256;

    public static readonly Block[] All =
    [
        new(Turf, "turf", 0, -1, 0x6BAF45),
        new(Earth, "earth", 0, 3, 0x8A5F3F),
        new(Rock, "rock", 0, 21, 0x7D838C),
        new(Sand, "sand", 0, 7, 0xE3CF96),
        new(Gravel, "gravel", 0, 6, 0x9A948C),
        new(Log, "log", 0, -2, 0x7A5A38),
        new(Planks, "planks", 0, 10, 0xC68E52),
        new(DarkPlanks, "dark planks", 0, 11, 0x7C5836),
        new(Brick, "brick", 0, 9, 0xC2624A),
        new(Cobblestone, "cobblestone", 0, 5, 0x8F959C),
        new(StoneBrick, "stone brick", 0, 12, 0x8A919A),
        new(MossyBrick, "mossy stone brick", 0, 13, 0x7C8E72),
        new(FloorTiles, "floor tiles", 0, 14, 0xDCCBAE),
        new(Paving, "paving", 0, 17, 0xA9AFB6),
        new(WhitePlaster, "white plaster", 0, 18, 0xEAE4D6),
        new(OchrePlaster, "ochre plaster", 0, 19, 0xD9A95C),
        new(TimberFrame, "timber frame", 0, 20, 0xCFC2AA),
        new(RoofTiles, "roof tiles", 0, 22, 0xB8503C),
        new(Slate, "slate", 0, 23, 0x55637A),
        new(SnowOnRock, "snow on rock", 0, -3, 0xF1F5FA),
        new(SnowOnEarth, "snow on earth", 0, -4, 0xF1F5FA),
        new(Snow, "snow", 0, 36, 0xF1F5FA),
        new(Sandstone, "sandstone", 0, 8, 0xD8BE88),
        new(Crate, "crate", 0, 24, 0xB98348),
        new(Hay, "hay", 0, 25, 0xD9B84A),
        new(Mud, "mud", 0, 4, 0x6A4E38),
        new(Window, "window", 0, 26, 0xB9CBD8),
        new(Door, "door", 0, 27, 0x6B4A30),
        new(RedAwning, "red awning", 0, 28, 0xD8503F),
        new(BlueAwning, "blue awning", 0, 29, 0x3F86D6),
        new(Marble, "marble", 0, 30, 0xE8E8EC),
        new(Grass, "grass", 0, 1, 0x6BAF45),         // green on every side, for gentle slopes
        new(DarkGrass, "dark grass", 0, 32, 0x5C9A3E),
        new(Meadow, "meadow", 0, 33, 0x74B54C),
        new(Cliff, "cliff", 0, 34, 0x80868F),
        new(MossyCliff, "mossy cliff", 0, 35, 0x748A6C),

        new(Glass, "glass", 1, 1, 0xBFE3F0),
        new(Leaves, "leaves", 1, 2, 0x4C8C3A),
        new(Blossom, "blossom", 1, 3, 0xE79AB8),
        new(Grating, "grating", 1, 4, 0x6F7A86),
        new(Bars, "bars", 1, 5, 0x5A636E),
        new(Lattice, "lattice", 1, 6, 0xA87A4A),

        new(Concrete, "concrete", 2, 1, 0xB4B4AE),
        new(Asphalt, "asphalt", 2, 2, 0x55585E),
        new(RoadLine, "road line", 2, 3, 0x8A8C90),
        new(Steel, "steel", 2, 4, 0x5F7286),
        new(RedContainer, "red container", 2, 5, 0xB8432F),
        new(BlueContainer, "blue container", 2, 6, 0x2F66A8),
        new(GreenContainer, "green container", 2, 7, 0x3F8A5A),
        new(Hazard, "hazard", 2, 8, 0xE0B32E),
        new(Rust, "rust", 2, 9, 0x9A5A38),
        new(RedFloor, "red floor", 2, 10, 0xC9604F),
        new(BlueFloor, "blue floor", 2, 11, 0x4F86C9),
        new(Vent, "vent", 2, 12, 0x6F7C8A),

        new(Embers, "embers", 0, 31, 0xE2572B),
    ];

    /// <summary>The same block in the colours of the other team.</summary>
    public static int OtherTeam(int type) => type switch
    {
        RedFloor => BlueFloor,
        BlueFloor => RedFloor,
        RedAwning => BlueAwning,
        BlueAwning => RedAwning,
        RedContainer => BlueContainer,
        BlueContainer => RedContainer,
        _ => type,
    };

    /// <summary>The table by type that the world reads; a solid type without a row of its own shows the plain tile.</summary>
    public static BlockType[] Table()
    {
        var table = new BlockType[Embers + 1];
        for (var type = 0; type < table.Length; type++)
            table[type] = type switch
            {
                Lava => new BlockType(BlockType.Cube, 0, BlockType.LavaAtlas),
                >= 64 and <= 74 => new BlockType(BlockType.Cube, 0, BlockAssets.TransparentAtlas),
                (>= 1 and <= 95) or (>= 130 and <= 153) => new BlockType(BlockType.Cube, 0, 0),
                >= FirstItem and < Embers => new BlockType(BlockType.Item, type - FirstItem, -1),
                _ => BlockType.None,
            };
        foreach (var block in All) table[block.Type] = new BlockType(BlockType.Cube, block.Tile, block.Atlas);
        return table;
    }

    public static Color[] MapColours()
    {
        var colours = new Color[Embers + 1];
        Array.Fill(colours, Color.Gray);
        foreach (var block in All) colours[block.Type] = Color.Hex(block.Colour);
        (colours[Water], colours[Lava]) = (Color.Hex(0x4C8FC8), Color.Hex(0xE2572B));
        return colours;
    }

    /// <summary>Older maps put an item into the world as a block: this type stands for item 0, the next for item 1 and so on.</summary>
    const int FirstItem = 155;
}
