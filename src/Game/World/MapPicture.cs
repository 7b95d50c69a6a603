using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A map seen from straight above, as the small map in the corner of the screen shows it.</summary>
public static class MapPicture
{
    public const int BlockPixels = 4;

    /// <summary>North is up; each block takes four pixels a side.</summary>
    public static Texture Draw(WorldCubes world)
    {
        var (width, height) = (world.sizeX * BlockPixels, world.sizeZ * BlockPixels);
        var pixels = new Color32[width * height];
        var tops = new int[world.sizeX, world.sizeZ];
        for (var x = 0; x < world.sizeX; x++)
            for (var z = 0; z < world.sizeZ; z++)
                tops[x, z] = Top(world, x, z);
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, z) = (i % width / BlockPixels, i / width / BlockPixels);
            pixels[i] = ColourOf(world, x, tops[x, z], z) * Shade(tops, x, z, i % width % BlockPixels, i / width % BlockPixels);
        }
        return new Texture(width, height, pixels) { Smooth = true };
    }

    static int Top(WorldCubes world, int x, int z)
    {
        var y = world.sizeY - 1;
        while (y > 0 && world._cubegrid.get(x, y, z) == 0) y--;
        return y;
    }

    static Color ColourOf(WorldCubes world, int x, int y, int z)
    {
        var (type, colours) = (world._cubegrid.get(x, y, z), BlockWorld.ASS?.mapColours ?? []);
        return type < colours.Length ? colours[type] : Color.Gray;
    }

    /// <summary>Higher ground is brighter, and a step down to the west or north has a dark edge.</summary>
    static float Shade(int[,] tops, int x, int z, int pixelX, int pixelZ)
    {
        var here = tops[x, z];
        var isBelowWest = pixelX == 0 && x > 0 && tops[x - 1, z] > here;
        var isBelowNorth = pixelZ == BlockPixels - 1 && z + 1 < tops.GetLength(1) && tops[x, z + 1] > here;
        return (0.8f + 0.012f * Math.Min(here, 24)) * (isBelowWest || isBelowNorth ? 0.72f : 1);
    }
}
