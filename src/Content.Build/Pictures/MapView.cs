using System.IO.Compression;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Build;

/// <summary>The middle of a map as a bird sees it that comes from the south: what the menu shows of a mission.</summary>
sealed class MapView
{
    const int Width = 608, Height = 246;
    const int Cliff = 4;                         // the rocks around a map would hide it
    const float Side = 0.66f;                    // what is left of a colour on a wall

    readonly Color32[] pixels = new Color32[Width * Height];
    readonly CubeGrid cells;
    readonly (int X, int Y, int Z) size;
    readonly Color light;
    readonly Color[] colours = Blocks.MapColours();
    readonly int across, along, up;              // pixels for a block

    MapView(byte[] map)
    {
        using var file = new BinaryReader(new ZLibStream(new MemoryStream(map), CompressionMode.Decompress));
        file.ReadUInt16();                       // the version, which is the newest
        size = (file.ReadByte(), file.ReadByte(), file.ReadByte());
        light = Color.Lerp(Color.White, BlockContent.Skies[file.ReadByte()].Sun, 0.6f);
        cells = new CubeGrid(size.X, size.Y, size.Z);
        cells.load(file);
        across = Math.Max(4, (Width + size.X - 1) / size.X);
        (along, up) = (across * 3 / 5, across * 4 / 5);
    }

    public static Texture Draw(string map)
    {
        var view = new MapView(Maps.Build(map) ?? throw new ArgumentException($"There is no map \"{map}\".", nameof(map)));
        Array.Fill(view.pixels, (Color32)Color.Black);
        for (var z = view.size.Z - 1; z >= Cliff; z--)
            for (var x = 0; x < view.size.X; x++) view.Column(x, z);
        return new Texture(Width, Height, view.pixels);
    }

    /// <summary>The nearer ones are drawn over the farther ones.</summary>
    void Column(int x, int z)
    {
        var middle = size.Y / 3;
        var left = Width / 2 + (x - size.X / 2) * across;
        var foot = Height / 2 + (z - size.Z / 2) * along;
        for (var y = 0; y < size.Y; y++)
        {
            var type = cells.get(x, y, z);
            if (type == Blocks.Air || type >= colours.Length) continue;
            var colour = colours[type] * light * Grain(x, y, z);
            var bottom = foot + (y - middle) * up;
            Box(left, bottom, across, up, colour * Side);
            Box(left, bottom + up, across, along, colour);
        }
    }

    /// <summary>No two blocks are quite alike.</summary>
    static float Grain(int x, int y, int z) => 0.94f + (x * 7 + y * 13 + z * 31) % 8 * 0.015f;

    void Box(int left, int bottom, int width, int height, Color colour)
    {
        for (var y = Math.Max(0, bottom); y < Math.Min(Height, bottom + height); y++)
            for (var x = Math.Max(0, left); x < Math.Min(Width, left + width); x++) pixels[y * Width + x] = colour.WithAlpha(1);
    }
}
