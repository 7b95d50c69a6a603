using System.Runtime.CompilerServices;

namespace Vantor.Engine.Ui;

/// <summary>
/// Letters, sprites and small pictures on one sheet, each painted for the size in which it is shown. One texture for nearly everything
/// makes a screen a handful of draw calls.
/// </summary>
static class Stamps
{
    const int FirstSize = 2048, LargestSize = 4096;
    const int FramesToLast = 300;              // a sheet that is full again so soon is too small
    const int MostPixels = 512;                // larger pictures are drawn from their own texture
    const float SmallText = 30;                // up to here letters stand on quarters of a pixel, or their gaps look uneven

    static readonly Coverage coverage = new();
    static readonly Dictionary<(Font, int Glyph, int Em, int Shift, bool Italic, Halo), Letter> letters = [];
    static readonly Dictionary<(object, int Version, int Width, int Height), Stamp> stamps = [];
    static Sheet? sheet;
    static long began;

    /// <summary>Grows when everything has to be painted again.</summary>
    public static int Generation { get; private set; }

    public static Sheet Sheet => sheet ??= new Sheet(FirstSize, default);
    static float Size => Sheet.Texture.Width;

    /// <summary>A white pixel to draw plain boxes with.</summary>
    public static Rect White { get; private set; }

    /// <summary>Before a picture is made: an overfull sheet starts anew.</summary>
    public static void Begin()
    {
        if (White.Width > 0 && !Sheet.Full) return;
        var filledSoon = White.Width > 0 && Time.Frame - began < FramesToLast;
        if (Sheet.Full && filledSoon && Sheet.Texture.Width < LargestSize) sheet = new Sheet(Sheet.Texture.Width * 2, default);
        else if (Sheet.Full) Sheet.Clear();
        began = Time.Frame;
        letters.Clear();
        stamps.Clear();
        Generation++;
        const int side = 3;
        var (x, y) = Sheet.Take(side, side) ?? default;
        for (var row = 0; row < side; row++) Sheet.Row(x, y + row, side).Fill(new Color32(255, 255, 255));
        Sheet.MarkChanged(y, side);
        White = new Rect((x + 1.5f) / Size, (y + 1.5f) / Size, 0.0000001f, 0);
    }

    /// <summary>Splits a place into whole pixels and the part for which the letter is painted.</summary>
    public static (int Pixel, int Shift) Split(float x, float em)
    {
        if (em > SmallText) return ((int)MathF.Round(x), 0);
        var quarters = (int)MathF.Round(x * 4);
        return (quarters >> 2, quarters & 3);
    }

    public static Letter Letter(Font font, int glyph, float em, int shift, bool italic, Halo halo)
    {
        var key = (font, glyph, (int)MathF.Round(em * 4), shift, italic, halo);
        if (letters.TryGetValue(key, out var letter)) return letter;
        return letters[key] = font.Paint(Sheet, glyph, em, shift / 4f, italic, halo, premultiplied: true).GetValueOrDefault();
    }

    /// <summary>A sprite for so many pixels; none if it is too large for the sheet.</summary>
    public static Stamp? Of(AtlasSprite sprite, int width, int height)
    {
        if (sprite.Drawing is { } drawing) return Of(drawing, width, height);
        return sprite.Picture is { } picture ? Of(picture, width, height) : null;
    }

    public static Stamp? Of(Texture picture, int width, int height)
    {
        if (!Fits(width, height)) return null;
        var key = (picture, picture.Version, width, height);
        if (stamps.TryGetValue(key, out var stamp)) return stamp;
        if (Sheet.Take(width, height) is not { } place) return null;
        for (var y = 0; y < height; y++)
        {
            var row = Sheet.Row(place.X, place.Y + y, width);
            for (var x = 0; x < width; x++) row[x] = Average(picture, x, y, width, height);
        }
        return stamps[key] = Finish(place, width, height);
    }

    static Stamp? Of(Drawing drawing, int width, int height)
    {
        if (!Fits(width, height)) return null;
        var key = (drawing, 0, width, height);
        if (stamps.TryGetValue(key, out var stamp)) return stamp;
        if (Sheet.Take(width, height) is not { } place) return null;
        for (var y = 0; y < height; y++) Sheet.Row(place.X, place.Y + y, width).Clear();
        var scale = new System.Numerics.Vector2(width / drawing.Width, height / drawing.Height);
        foreach (var layer in drawing.Layers)
        {
            coverage.Clear(width, height);
            coverage.Add(layer.Outline, point => point * scale);
            coverage.Sum();
            coverage.Blur((int)MathF.Round(layer.Blur * scale.Y / 3));
            for (var y = 0; y < height; y++)
            {
                var row = Sheet.Row(place.X, place.Y + y, width);
                for (var x = 0; x < width; x++) row[x] = Over(row[x], layer.Color, coverage[x, y]);
            }
        }
        return stamps[key] = Finish(place, width, height);
    }

    static bool Fits(int width, int height) => width is > 0 and <= MostPixels && height is > 0 and <= MostPixels;

    static Stamp Finish((int X, int Y) place, int width, int height)
    {
        Sheet.MarkChanged(place.Y, height);
        return new Stamp(new Rect(place.X / Size, place.Y / Size, width / Size, height / Size), width, height);
    }

    static Color32 Over(Color32 below, Color32 color, float part)
    {
        var alpha = color.A / 255f * part;
        return new Color32(Mix(below.R, color.R), Mix(below.G, color.G), Mix(below.B, color.B), Mix(below.A, 255));

        byte Mix(byte under, byte over) => (byte)MathF.Round(under * (1 - alpha) + over * alpha);
    }

    /// <summary>
    /// The mean of all picture pixels under one pixel of the stamp: small pictures stay clean, and large pixels keep sharp edges.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]           // else a page's first showing takes too long
    static Color32 Average(Texture picture, int x, int y, int width, int height)
    {
        float left = x * (float)picture.Width / width, right = (x + 1) * (float)picture.Width / width;
        float low = y * (float)picture.Height / height, high = (y + 1) * (float)picture.Height / height;
        float r = 0, g = 0, b = 0, a = 0;
        for (var row = (int)low; row < high && row < picture.Height; row++)
        {
            var tall = MathF.Min(row + 1, high) - MathF.Max(row, low);
            for (var column = (int)left; column < right && column < picture.Width; column++)
            {
                var weight = tall * (MathF.Min(column + 1, right) - MathF.Max(column, left));
                var pixel = picture.Pixels[row * picture.Width + column];
                var alpha = pixel.A * weight;
                r += pixel.R * alpha;
                g += pixel.G * alpha;
                b += pixel.B * alpha;
                a += alpha;
            }
        }
        var area = (right - left) * (high - low);
        return new Color32(Part(r / 255), Part(g / 255), Part(b / 255), Part(a));

        byte Part(float sum) => (byte)Math.Clamp(MathF.Round(sum / area), 0, 255);
    }
}
