using Vantor.Game;

namespace Vantor.Content;

/// <summary>Not for battles: every shape in every turn, one row in the sun and one under a roof, to look at after a change.</summary>
static class ShapeRow
{
    public const int Width = 112, Depth = 32;

    const int Ground = 4, SunnyZ = 6, ShadyZ = 20, Roof = Ground + 13;

    public static byte[] Build()
    {
        var map = new MapBuilder(Width, 32, Depth);
        map.Box(0, 0, 0, map.SizeX - 1, Ground, map.SizeZ - 1, Blocks.FloorTiles);
        map.Border(Ground + 1, Blocks.Rock);
        map.Floor(1, ShadyZ - 2, map.SizeX - 2, map.SizeZ - 2, Roof, Blocks.Planks);
        for (var shape = 0; shape < BlockShapes.Count; shape++)
        {
            var (x, type) = (4 + shape * 2, shape % 2 == 0 ? Blocks.Brick : Blocks.Planks);
            map.Set(x, Ground + 1, SunnyZ + shape % 2 * 2, type, shape);
            map.Set(x, Ground + 1, ShadyZ + shape % 2 * 2, type, shape);
        }
        map.Item(MapItems.Respawn, 8, Ground + 1, 3);
        return map.Save();
    }
}
