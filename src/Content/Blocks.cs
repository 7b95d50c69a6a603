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
        RedAwning = 29, BlueAwning = 30, Marble = 31,
        Glass = 64, Leaves = 65, Blossom = 66, Grating = 67, Bars = 68, Lattice = 69,
        Water = 128, Lava = 129,
        Concrete = 130, Asphalt = 131, RoadLine = 132, Steel = 133, RedContainer = 134, BlueContainer = 135, GreenContainer = 136, Hazard = 137,
        Rust = 138, RedFloor = 139, BlueFloor = 140, Vent = 141,
        Embers = 256;

    public static readonly Block[] All =
    [
        new(Turf, "turf", 0, -1),
        new(Earth, "earth", 0, 3),
        new(Rock, "rock", 0, 21),
        new(Sand, "sand", 0, 7),
        new(Gravel, "gravel", 0, 6),
        new(Log, "log", 0, -2),
        new(Planks, "planks", 0, 10),
        new(DarkPlanks, "dark planks", 0, 11),
        new(Brick, "brick", 0, 9),
        new(Cobblestone, "cobblestone", 0, 5),
        new(StoneBrick, "stone brick", 0, 12),
        new(MossyBrick, "mossy stone brick", 0, 13),
        new(FloorTiles, "floor tiles", 0, 14),
        new(Paving, "paving", 0, 17),
        new(WhitePlaster, "white plaster", 0, 18),
        new(OchrePlaster, "ochre plaster", 0, 19),
        new(TimberFrame, "timber frame", 0, 20),
        new(RoofTiles, "roof tiles", 0, 22),
        new(Slate, "slate", 0, 23),
        new(SnowOnRock, "snow on rock", 0, -3),
        new(SnowOnEarth, "snow on earth", 0, -4),
        new(Snow, "snow", 0, 36),
        new(Sandstone, "sandstone", 0, 8),
        new(Crate, "crate", 0, 24),
        new(Hay, "hay", 0, 25),
        new(Mud, "mud", 0, 4),
        new(Window, "window", 0, 26),
        new(Door, "door", 0, 27),
        new(RedAwning, "red awning", 0, 28),
        new(BlueAwning, "blue awning", 0, 29),
        new(Marble, "marble", 0, 30),

        new(Glass, "glass", 1, 1),
        new(Leaves, "leaves", 1, 2),
        new(Blossom, "blossom", 1, 3),
        new(Grating, "grating", 1, 4),
        new(Bars, "bars", 1, 5),
        new(Lattice, "lattice", 1, 6),

        new(Concrete, "concrete", 2, 1),
        new(Asphalt, "asphalt", 2, 2),
        new(RoadLine, "road line", 2, 3),
        new(Steel, "steel", 2, 4),
        new(RedContainer, "red container", 2, 5),
        new(BlueContainer, "blue container", 2, 6),
        new(GreenContainer, "green container", 2, 7),
        new(Hazard, "hazard", 2, 8),
        new(Rust, "rust", 2, 9),
        new(RedFloor, "red floor", 2, 10),
        new(BlueFloor, "blue floor", 2, 11),
        new(Vent, "vent", 2, 12),

        new(Embers, "embers", 0, 31),
    ];

    /// <summary>The same block in the colours of the other team.</summary>
    public static int OtherTeam(int type) => type switch
    {
        RedFloor => BlueFloor, BlueFloor => RedFloor, RedAwning => BlueAwning, BlueAwning => RedAwning,
        RedContainer => BlueContainer, BlueContainer => RedContainer, _ => type,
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

    /// <summary>Older maps put an item into the world as a block: this type stands for item 0, the next for item 1 and so on.</summary>
    const int FirstItem = 155;
}
