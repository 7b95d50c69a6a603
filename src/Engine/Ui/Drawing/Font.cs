using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// A typeface with Latin and Cyrillic letters. Sizes are the height of a line. Screens draw text with <see cref="Label"/>;
/// for text in the world <see cref="Write"/> gives the quads to draw with <see cref="Texture"/>.
/// </summary>
public sealed class Font
{
    const int WorldSheetSize = 1024;

    static readonly Dictionary<string, Font> loaded = [];
    static readonly Coverage coverage = new();
    static Sheet worldSheet = new(WorldSheetSize, new Color32(255, 255, 255, 0));
    static Dictionary<(Font, int, int, Halo), Letter> worldLetters = [];

    readonly FontFile file;
    readonly Dictionary<int, Outline> shapes = [];
    readonly int[] glyphs = new int[0x500];                // Latin and Cyrillic, plus one: 0 is not known yet

    Font(string name) => file = FontFile.Load(name);

    public static Font Bold => Named("Inter-Bold");
    public static Font Medium => Named("Inter-Medium");

    static Font Named(string name) => loaded.TryGetValue(name, out var font) ? font : loaded[name] = new Font(name);

    /// <summary>A line of this size in ems: letters are painted by em, lines are measured from the highest to the lowest.</summary>
    internal float Em => 1 / (file.Ascent + file.Descent);

    /// <summary>The part of a line's height that lies above the baseline.</summary>
    public float Ascent => file.Ascent * Em;

    internal int Glyph(int character)
    {
        if ((uint)character >= (uint)glyphs.Length) return file.Glyph(character);
        if (glyphs[character] == 0) glyphs[character] = file.Glyph(character) + 1;
        return glyphs[character] - 1;
    }

    /// <summary>How far the pen moves for a letter, for a line height of 1.</summary>
    internal float Advance(int glyph) => file.Advance(glyph) * Em;

    internal float Between(int left, int right) => file.Between(left, right) * Em;

    /// <summary>The width of one line of text.</summary>
    public float Width(string text, float size)
    {
        var width = 0f;
        var before = -1;
        foreach (var rune in text.EnumerateRunes())
        {
            var glyph = Glyph(rune.Value);
            if (before >= 0) width += Between(before, glyph);
            width += Advance(glyph);
            before = glyph;
        }
        return width * size;
    }

    // ---- text in the world ----

    /// <summary>
    /// White letters whose alpha is their shape, for all fonts and sizes. Ask for it after writing: a new one takes its place
    /// when it is full, and what was written before keeps the old one.
    /// </summary>
    public static Texture Texture => worldSheet.Texture;

    /// <summary>
    /// Adds the quads of one line, painted for a height of so many pixels. Their unit is the line's height; the text is centred on
    /// x = 0 and stands on y = 0. Gives the width.
    /// </summary>
    /// <param name="edge">Makes the letters wider by so many pixels on every side: what is to be their outline.</param>
    public float Write(string text, int pixels, List<GlyphQuad> quads, float edge = 0)
    {
        var halo = new Halo(edge, 0);
        var pen = -Width(text, 1) / 2;
        var before = -1;
        foreach (var rune in text.EnumerateRunes())
        {
            var glyph = Glyph(rune.Value);
            if (before >= 0) pen += Between(before, glyph);
            var letter = WorldLetter(glyph, pixels, halo);
            var pixel = 1f / pixels;
            var place = new Rect(pen + letter.Left * pixel, letter.Bottom * pixel, letter.Width * pixel, letter.Height * pixel);
            if (letter.Width > 0) quads.Add(new GlyphQuad(place, letter.Source));
            pen += Advance(glyph);
            before = glyph;
        }
        return Width(text, 1);
    }

    Letter WorldLetter(int glyph, int pixels, Halo halo)
    {
        if (worldLetters.TryGetValue((this, glyph, pixels, halo), out var known)) return known;
        if (Paint(worldSheet, glyph, pixels * Em, halo: halo) is not { } letter)
        {
            worldSheet = new Sheet(WorldSheetSize, new Color32(255, 255, 255, 0));
            worldLetters = [];
            letter = Paint(worldSheet, glyph, pixels * Em, halo: halo).GetValueOrDefault();
        }
        return worldLetters[(this, glyph, pixels, halo)] = letter;
    }

    // ---- painting ----

    /// <summary>
    /// Paints a letter onto a sheet, moved to the right by a part of a pixel; or its halo, which is black. None if the sheet is full.
    /// </summary>
    internal Letter? Paint(Sheet sheet, int glyph, float em, float shift = 0, bool italic = false, Halo halo = default,
        bool premultiplied = false)
    {
        if (!shapes.TryGetValue(glyph, out var shape)) shapes[glyph] = shape = file.Shape(glyph);
        if (shape.Segments.Count == 0) return new Letter();

        var fit = new PixelFit(file, em);
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var segment in shape.Segments)
        {
            min = Vector2.Min(min, Vector2.Min(segment.From, segment.Bend));
            max = Vector2.Max(max, Vector2.Max(segment.From, segment.Bend));
        }
        const float lean = 0.2f;
        if (italic) (min.X, max.X) = (min.X + Math.Min(0, min.Y * lean), max.X + Math.Max(0, max.Y * lean));
        var margin = 1 + halo.Margin;
        int left = (int)MathF.Floor(min.X * em + shift) - margin, bottom = (int)MathF.Floor(min.Y * em) - margin;
        int width = (int)MathF.Ceiling(max.X * em + shift) + margin - left, height = (int)MathF.Ceiling(max.Y * em) + 1 + margin - bottom;
        if (sheet.Take(width, height) is not { } place) return null;

        coverage.Clear(width, height);
        coverage.Add(shape, point => new Vector2((point.X + (italic ? point.Y * lean : 0)) * em + shift - left, fit.Row(point.Y) - bottom));
        coverage.Sum();
        coverage.Spread(halo.Edge);
        coverage.Blur(halo.Blur);
        var white = halo.Any ? 0 : 255;
        for (var y = 0; y < height; y++)
        {
            var row = sheet.Row(place.X, place.Y + y, width);
            for (var x = 0; x < width; x++)
            {
                var alpha = (byte)MathF.Round(coverage[x, y] * 255);
                var light = (byte)(premultiplied ? white * alpha / 255 : 255);
                row[x] = new Color32(light, light, light, alpha);
            }
        }
        sheet.MarkChanged(place.Y, height);
        float size = sheet.Texture.Width;
        return new Letter(new Rect(place.X / size, place.Y / size, width / size, height / size), left, bottom, width, height);
    }

    /// <summary>Moves the tops of small and capital letters to whole pixels, so that small text has sharp edges.</summary>
    readonly struct PixelFit(FontFile file, float em)
    {
        const float LargestFitted = 64;
        const float Overshoot = 0.017f;        // how far round letters reach beyond flat ones

        readonly float small = file.LowerCaseHeight * em, capital = file.CapitalHeight * em;

        public float Row(float y)
        {
            var row = y * em;
            if (em > LargestFitted) return row;
            var over = Overshoot * em;
            // A letter with a stem, such as "l", reaches a little above the capitals; in small text that is a blur.
            var stem = 0.032f * em < 0.6f ? 0.032f * em : over;
            float smallRow = MathF.Round(small), capitalRow = MathF.Max(smallRow + 1, MathF.Round(capital));
            if (row <= -over) return row + over * Math.Clamp((row + over * 8) / (over * 7), 0, 1);
            if (row <= 0) return 0;
            if (row <= small) return row / small * smallRow;
            if (row <= small + over) return smallRow;
            if (row <= capital) return smallRow + (row - small - over) / (capital - small - over) * (capitalRow - smallRow);
            if (row <= capital + stem) return capitalRow;
            return capitalRow + row - capital - stem;
        }
    }
}
