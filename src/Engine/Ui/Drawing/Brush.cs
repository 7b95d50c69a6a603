using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Draws in a widget's own units into <see cref="Quads"/>. As long as nothing is turned, edges and letters stand on whole pixels:
/// that is what keeps a screen sharp at every window size.
/// </summary>
sealed partial class Brush
{
    const float LargestLetter = 160;           // in pixels; larger ones are this one stretched

    readonly Quads quads;
    readonly Matrix3x2 place;
    readonly bool upright;

    readonly Vector2 paint;

    /// <param name="place">From the widget's units to pixels.</param>
    /// <param name="paint">The scale for which letters and pictures are painted; another one than theirs while they grow or shrink.</param>
    public Brush(Quads quads, Matrix3x2 place, Vector2? paint = null)
    {
        this.quads = quads;
        this.place = place;
        upright = place is { M12: 0, M21: 0, M11: > 0, M22: > 0 };
        Scale = ScaleOf(place);
        this.paint = paint ?? Scale;
    }

    public static Vector2 ScaleOf(in Matrix3x2 place) =>
        new(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());

    /// <summary>Pixels for one unit.</summary>
    public Vector2 Scale { get; }

    /// <summary>A rectangle of the widget on whole pixels; as it is when it is turned.</summary>
    public Rect Snap(Rect area)
    {
        if (!upright) return area;
        float left = MathF.Round(area.X * Scale.X + place.M31, MidpointRounding.AwayFromZero), right = MathF.Round(area.Right * Scale.X + place.M31, MidpointRounding.AwayFromZero);
        float bottom = MathF.Round(area.Y * Scale.Y + place.M32, MidpointRounding.AwayFromZero), top = MathF.Round(area.Top * Scale.Y + place.M32, MidpointRounding.AwayFromZero);
        // What is meant to be seen never shrinks to nothing.
        if (right == left && area.Width * Scale.X > 0.25f) right++;
        if (top == bottom && area.Height * Scale.Y > 0.25f) top++;
        return new Rect((left - place.M31) / Scale.X, (bottom - place.M32) / Scale.Y, (right - left) / Scale.X, (top - bottom) / Scale.Y);
    }

    /// <summary>A rectangle with its size in whole pixels, the same wherever it stands: a circle stays round.</summary>
    public Rect Whole(Rect area)
    {
        if (!upright) return area;
        var origin = new Vector2(place.M31, place.M32);
        var size = Vector2.Round(new Vector2(area.Width, area.Height) * Scale);
        var corner = (Vector2.Round(area.Center * Scale + origin - size / 2) - origin) / Scale;
        return new Rect(corner.X, corner.Y, size.X / Scale.X, size.Y / Scale.Y);
    }

    public void Quad(Rect area, Rect source, Color32 color) => Quad(area, source, color, color);

    public void Quad(Rect area, Rect source, Color32 bottom, Color32 top)
    {
        Corner(area.X, area.Y, source.X, source.Y, bottom, out var a);
        Corner(area.Right, area.Y, source.Right, source.Y, bottom, out var b);
        Corner(area.Right, area.Top, source.Right, source.Top, top, out var c);
        Corner(area.X, area.Top, source.X, source.Top, top, out var d);
        quads.Add(a, b, c, d);
    }

    /// <summary>Four corners anywhere, in one colour.</summary>
    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color32 color)
    {
        var white = Stamps.White;
        Corner(a.X, a.Y, white.X, white.Y, color, out var first);
        Corner(b.X, b.Y, white.X, white.Y, color, out var second);
        Corner(c.X, c.Y, white.X, white.Y, color, out var third);
        Corner(d.X, d.Y, white.X, white.Y, color, out var fourth);
        quads.Add(first, second, third, fourth);
    }

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Rect area, Rect source, Color32 color)
    {
        Point(a, out var first);
        Point(b, out var second);
        Point(c, out var third);
        quads.Add(first, second, third, third);

        void Point(Vector2 at, out Vertex vertex)
        {
            var part = (at - new Vector2(area.X, area.Y)) / new Vector2(area.Width, area.Height);
            Corner(at.X, at.Y, source.X + source.Width * part.X, source.Y + source.Height * part.Y, color, out vertex);
        }
    }

    void Corner(float x, float y, float u, float v, Color32 color, out Vertex vertex) =>
        vertex = new Vertex(x * place.M11 + y * place.M21 + place.M31, x * place.M12 + y * place.M22 + place.M32, u, v, color);

    /// <summary>A line of letters. The outline or the soft shadow goes first, or it would lie on the neighbours.</summary>
    public void Text(TextBlock text, TextBlock.Line line, Vector2 start, Color32 bottom, Color32 top, TextEffect effect = TextEffect.None)
    {
        const float outlineStrength = 0.85f, shadowStrength = 0.55f;

        var em = MathF.Min(text.Size * Font.Bold.Em * paint.Y, LargestLetter);
        if (em < 2) return;
        em = MathF.Round(em * 4) / 4;
        if (effect == TextEffect.Shadow)
        {
            var blur = Math.Clamp((int)MathF.Round(em * 0.05f), 1, 4);
            Halos(new Halo(0, blur), MathF.Max(1, MathF.Round(em * 0.07f)), shadowStrength);
        }
        if (effect == TextEffect.Outline) Halos(new Halo(Math.Clamp(em * 0.07f, 1, 5), 0), 0, outlineStrength);
        for (var i = line.First; i < line.End; i++)
        {
            var item = text.Items[i];
            var (low, high) = item.Color is { } own ? (own with { A = bottom.A }, own with { A = top.A }) : (bottom, top);
            Glyph(text, item, start, em, default, 0, low, high);
        }
        Rules(text, line, start, top);

        void Halos(Halo halo, float down, float strength)
        {
            var fade = new Color32(255, 255, 255, (byte)MathF.Round(strength * top.A));        // soft letters are painted black
            for (var i = line.First; i < line.End; i++) Glyph(text, text.Items[i], start, em, halo, down, fade, fade);
        }
    }

    void Glyph(TextBlock text, TextBlock.Item item, Vector2 start, float em, Halo halo, float down, Color32 bottom, Color32 top)
    {
        var font = TextBlock.FontOf(item.Style);
        var italic = (item.Style & FontStyle.Italic) != 0;
        var exact = text.Size * Font.Bold.Em * Scale.Y;
        if (!upright || MathF.Abs(exact - em) > 0.2f || MathF.Abs(Scale.X - Scale.Y) > 0.01f * Scale.Y)
        {
            // Painted for another size, laid down turned or seen at an angle: no use for whole pixels.
            var still = Stamps.Letter(font, item.Glyph, em, 0, italic, halo);
            var unit = text.Size * Font.Bold.Em / em;
            var corner = start + new Vector2(item.X + still.Left * unit, (still.Bottom - down) * unit);
            if (still.Width > 0)
                Quad(new Rect(corner.X, corner.Y, still.Width * unit, still.Height * unit), still.Source, bottom, top);
            return;
        }
        var (x, shift) = Stamps.Split((start.X + item.X) * Scale.X + place.M31, em);
        var letter = Stamps.Letter(font, item.Glyph, em, shift, italic, halo);
        if (letter.Width == 0) return;
        float left = x + letter.Left, low = MathF.Round(start.Y * Scale.Y + place.M32) + letter.Bottom - down;
        float right = left + letter.Width, high = low + letter.Height;
        var source = letter.Source;
        quads.Add(new Vertex(left, low, source.X, source.Y, bottom), new Vertex(right, low, source.Right, source.Y, bottom),
            new Vertex(right, high, source.Right, source.Top, top), new Vertex(left, high, source.X, source.Top, top));
    }

    /// <summary>Lines under and through the letters.</summary>
    void Rules(TextBlock text, TextBlock.Line line, Vector2 start, Color32 color)
    {
        for (var i = line.First; i < line.End; i++)
        {
            var item = text.Items[i];
            if ((item.Style & (FontStyle.Underlined | FontStyle.Struck)) == 0) continue;
            var end = i;
            while (end + 1 < line.End && text.Items[end + 1].Style == item.Style && text.Items[end + 1].Color == item.Color) end++;
            var width = text.Items[end].X + text.Items[end].Advance - item.X;
            var tint = item.Color is { } own ? own with { A = color.A } : color;
            if ((item.Style & FontStyle.Underlined) != 0) Rule(item.X, width, -0.14f, tint);
            if ((item.Style & FontStyle.Struck) != 0) Rule(item.X, width, 0.2f, tint);
            i = end;
        }

        void Rule(float x, float width, float height, Color32 tint) =>
            Quad(Snap(new Rect(start.X + x, start.Y + text.Size * height, width, text.Size * 0.07f)), Stamps.White, tint);
    }
}
