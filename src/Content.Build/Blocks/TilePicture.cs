using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>
/// A small picture of large pixels, drawn from the upper left. What is painted beyond an edge comes in at the opposite one, so tiles
/// join without a seam.
/// </summary>
sealed class TilePicture(int seed)
{
    public const int Side = 16;

    readonly Color32[] pixels = new Color32[Side * Side];

    public Color32 this[int x, int y]
    {
        get => pixels[(y & Side - 1) * Side + (x & Side - 1)];
        set => pixels[(y & Side - 1) * Side + (x & Side - 1)] = value;
    }

    static Color32 Rgb(uint rgb) => Color.Hex(rgb);

    /// <summary>The same chance for a pixel in every build.</summary>
    public float Chance(int x, int y, int kind = 0) => Noise.Dot(x & Side - 1, y & Side - 1, seed * 31 + kind);

    // ---- surfaces ----

    /// <summary>Blotches in a few close shades, from dark to light, with some lone pixels.</summary>
    public TilePicture Grain(uint[] shades, int blotch = 4, float rough = 0.4f)
    {
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                var value = Blotches(x, y, blotch) * (1 - rough) + Chance(x, y) * rough;
                this[x, y] = Rgb(shades[Math.Clamp((int)(value * shades.Length), 0, shades.Length - 1)]);
            }
        return this;
    }

    /// <summary>Smooth chance that comes round at the edges; spread over 0 to 1.</summary>
    float Blotches(int x, int y, int size)
    {
        var (cells, fx, fy) = (Side / size, (float)x / size, (float)y / size);
        var (x0, y0) = ((int)fx, (int)fy);
        var (u, v) = (fx - x0, fy - y0);
        var above = At(x0, y0) * (1 - u) + At(x0 + 1, y0) * u;
        var below = At(x0, y0 + 1) * (1 - u) + At(x0 + 1, y0 + 1) * u;
        return Math.Clamp((above * (1 - v) + below * v - 0.5f) * 1.6f + 0.5f, 0, 1);

        float At(int cx, int cy) => Noise.Dot(cx % cells, cy % cells, seed * 7 + 3);
    }

    public TilePicture Rect(int x0, int y0, int x1, int y1, uint colour)
    {
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
                this[x, y] = Rgb(colour);
        return this;
    }

    /// <summary>Lighter above 1, darker below.</summary>
    public TilePicture Shade(int x0, int y0, int x1, int y1, float factor)
    {
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
            {
                Color colour = this[x, y];
                this[x, y] = (colour * factor).WithAlpha(colour.A);
            }
        return this;
    }

    public TilePicture Shade(int x, int y, float factor) => Shade(x, y, x, y, factor);

    public TilePicture ShadeColumn(int x, float factor) => Shade(x, 0, x, Side - 1, factor);

    /// <summary>The joint to the next tiles, along the right and the lower edge.</summary>
    public TilePicture ShadeJoint(float factor) => ShadeColumn(Side - 1, factor).Shade(0, Side - 1, Side - 2, Side - 1, factor);

    /// <summary>A plate that light falls on from the upper left.</summary>
    public TilePicture Raise(int x0, int y0, int x1, int y1, float by = 0.12f)
    {
        Shade(x0, y0, x1, y0, 1 + by);
        Shade(x0, y0 + 1, x0, y1 - 1, 1 + by * 0.6f);
        Shade(x0, y1, x1, y1, 1 - by * 1.4f);
        return Shade(x1, y0 + 1, x1, y1 - 1, 1 - by);
    }

    /// <summary>Rows of stones, every second one shifted by half a stone; each has a shade of its own.</summary>
    public TilePicture Courses(int height, int length, float joint, float bevel = 0.1f, float differing = 0.14f)
    {
        for (var row = 0; row * height < Side; row++)
            for (var stone = 0; stone * length < Side; stone++)
            {
                var (x, y) = (stone * length + row % 2 * length / 2, row * height);
                Shade(x, y, x + length - 2, y + height - 2, 1 + (Chance(stone, row, 5) - 0.5f) * differing);
                Raise(x, y, x + length - 2, y + height - 2, bevel);
                Shade(x + length - 1, y, x + length - 1, y + height - 1, joint);
                Shade(x, y + height - 1, x + length - 2, y + height - 1, joint);
            }
        return this;
    }

    /// <summary>Boards that lie across, each with its grain, its shade and an end somewhere.</summary>
    public TilePicture Boards(int height, float gap = 0.62f)
    {
        for (var board = 0; board * height < Side; board++)
        {
            var y = board * height;
            Shade(0, y, Side - 1, y + height - 1, 1 + (Chance(board, 1, 6) - 0.5f) * 0.16f);
            Shade(0, y, Side - 1, y, 1.08f);
            Shade(0, y + height - 1, Side - 1, y + height - 1, gap);
            var end = (int)(Chance(board, 2, 6) * Side);
            Shade(end, y, end, y + height - 2, 0.72f);
        }
        return this;
    }

    /// <summary>Streaks along one direction instead of blotches.</summary>
    public TilePicture Streaks(uint[] shades, bool upright, int length = 6)
    {
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                var (along, across) = upright ? (y, x) : (x, y);
                var shift = (int)(Chance(across, 0, 8) * Side);
                var value = Chance(across, (along + shift & Side - 1) / length, 9) * 0.8f + Chance(x, y, 10) * 0.2f;
                this[x, y] = Rgb(shades[Math.Clamp((int)(value * shades.Length), 0, shades.Length - 1)]);
            }
        return this;
    }

    /// <summary>Single pixels strewn over the picture.</summary>
    public TilePicture Specks(uint colour, float share, int kind = 11)
    {
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                if (Chance(x, y, kind) < share) this[x, y] = Rgb(colour);
        return this;
    }

    public TilePicture Holes(Func<int, int, bool> isOpen)
    {
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                if (isOpen(x, y)) this[x, y] = this[x, y] with { A = 0 };
        return this;
    }

    /// <summary>Any rule for each pixel that has no name of its own; null leaves it.</summary>
    public TilePicture Paint(Func<int, int, uint?> rule, float alpha = 1)
    {
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                if (rule(x, y) is { } colour) this[x, y] = Color.Hex(colour, alpha);
        return this;
    }
}
