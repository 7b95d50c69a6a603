using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>
/// What stands behind the loading screen and the pages without a world: a valley of blocks in the evening, in chunky pixels.
/// </summary>
sealed class Panorama
{
    const int Width = 384, Height = 216, Cell = 6;

    static readonly uint[] sky = [0xF7C98B, 0xF2B183, 0xE59A80, 0xCB8488, 0xA77391, 0x816794, 0x5F5A8C, 0x474E7D, 0x364269];

    static readonly (int X, int Y, int Length)[] clouds =
        [(20, 158, 66), (52, 164, 44), (148, 138, 54), (172, 144, 30), (300, 150, 62), (330, 156, 40), (214, 176, 38)];

    static readonly (int X, int Width, int Height)[] houses =
    [
        (16, 34, 42), (52, 26, 30), (80, 18, 60), (112, 38, 34), (226, 30, 38), (258, 20, 66), (282, 36, 32), (326, 28, 46), (356, 22, 28),
    ];

    readonly Color32[] pixels = new Color32[Width * Height];

    public static Texture Draw()
    {
        var picture = new Panorama();
        picture.Sky();
        picture.Hills(92, 30, 0.035f, 11, 0x8A6A8E, 0x7C6088);
        picture.Hills(72, 34, 0.05f, 23, 0x65557E, 0x594C74);
        picture.Hills(48, 26, 0.07f, 37, 0x463F66, 0x3D385C);
        picture.Town();
        picture.Hills(20, 12, 0.06f, 53, 0x2A2C4A, 0x242640);
        return new Texture(Width, Height, picture.pixels);
    }

    void Sky()
    {
        for (var y = 0; y < Height; y += 2)
        {
            var at = Math.Clamp((y - 40) / (float)(Height - 40), 0, 1) * (sky.Length - 1);
            var (low, part) = ((int)at, at - (int)at);
            for (var x = 0; x < Width; x += 2)
            {
                // Two close colours mix in a pattern of dots, as on old machines.
                var next = part > ((x / 2 + y / 2) % 2 == 0 ? 0.33f : 0.67f) ? 1 : 0;
                Box(x, y, 2, 2, sky[Math.Min(low + next, sky.Length - 1)]);
            }
        }
        Disc(268, 96, 25, 0xFAD79B);
        Disc(268, 96, 20, 0xFFEBBE);
        for (var star = 0; star < 46; star++)
            Box((int)(Noise.Dot(star, 1, 5) * Width), Height - 4 - (int)(Noise.Dot(star, 2, 5) * 80), 1, 1, 0xD9D3E8);
        foreach (var (x, y, length) in clouds) Box(x, y, length, 4, 0xE6B6A0);
    }

    /// <summary>A ridge of blocks; their tops catch the last light.</summary>
    void Hills(int foot, int height, float steepness, int seed, uint lit, uint plain)
    {
        for (var column = 0; column < Width / Cell; column++)
        {
            var top = (int)(foot + Noise.Hills(column * steepness * 4, 0, seed) * height) / Cell * Cell;
            Box(column * Cell, 0, Cell, top, plain);
            Box(column * Cell, top - 2, Cell, 2, lit);
            for (var y = 0; y < top - Cell; y += Cell)
                if (Noise.Dot(column, y, seed) < 0.16f) Box(column * Cell, y, Cell, Cell, Mix(plain, lit));
        }
    }

    void Town()
    {
        foreach (var (x, width, height) in houses) House(x, 24, width, height);
        foreach (var x in new[] { 8, 46, 104, 156, 172, 208, 318 }) Tree(x, 22);
    }

    /// <summary>A house; behind some of its windows there is light.</summary>
    void House(int x, int foot, int width, int height)
    {
        Box(x, foot, width, height, 0x2F2F50);
        Box(x, foot, 2, height, 0x4A4168);
        for (var step = 0; step < width / 4; step++) Box(x - 2 + step * 2, foot + height + step * 2, width + 4 - step * 4, 2, 0x3A2E4E);
        for (var windowX = x + 5; windowX < x + width - 5; windowX += 8)
            for (var y = foot + 10; y < foot + height - 6; y += 11)
                if (Noise.Dot(windowX, y, 3) < 0.6f) Box(windowX, y, 4, 5, Noise.Dot(windowX, y, 4) < 0.5f ? 0xFFC566u : 0xF5A44Bu);
    }

    void Tree(int x, int foot)
    {
        Box(x + 5, foot, 3, 16, 0x2A2440);
        Box(x, foot + 12, 13, 12, 0x27344A);
        Box(x + 2, foot + 24, 9, 5, 0x27344A);
        Box(x, foot + 21, 13, 2, 0x3B4A5E);
    }

    void Disc(int x, int y, int radius, uint colour)
    {
        for (var dy = -radius; dy < radius; dy += 2)
        {
            var half = (int)MathF.Sqrt(radius * radius - dy * dy) / 2 * 2;
            Box(x - half, y + dy, 2 * half, 2, colour);
        }
    }

    void Box(int x0, int y0, int width, int height, uint colour)
    {
        Color32 filled = Color.Hex(colour);
        for (var y = Math.Max(0, y0); y < Math.Min(Height, y0 + height); y++)
            for (var x = Math.Max(0, x0); x < Math.Min(Width, x0 + width); x++)
                pixels[y * Width + x] = filled;
    }

    static uint Mix(uint a, uint b) => ((a & 0xFEFEFE) >> 1) + ((b & 0xFEFEFE) >> 1);
}
