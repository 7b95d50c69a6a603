using System.Numerics;
using System.Text;

namespace Vantor.Engine.Ui;

/// <summary>A text broken into lines, with the place of every letter. Distances are in units, from the left end of each line.</summary>
sealed class TextBlock
{
    const char Ellipsis = '…';

    /// <summary>One letter; <paramref name="At"/> is its place in the text.</summary>
    internal readonly record struct Item(int Glyph, int At, float X, float Advance, FontStyle Style, Color32? Color);

    internal readonly record struct Line(int First, int End, float Width);

    readonly List<Item> items = [];
    readonly List<Line> lines = [];

    public IReadOnlyList<Item> Items => items;
    public IReadOnlyList<Line> Lines => lines;

    /// <summary>Height of the letters, from the highest to the lowest.</summary>
    public float Size { get; private set; }

    public float LineHeight { get; private set; }
    public Vector2 Extent { get; private set; }

    /// <summary>Some of the text found no place.</summary>
    public bool Cut { get; private set; }

    /// <summary>A word had to be broken.</summary>
    public bool Broken { get; private set; }

    public static Font FontOf(FontStyle style) => (style & FontStyle.Bold) != 0 ? Font.Bold : Font.Medium;

    /// <summary>Breaks lines at a width and ends after some lines; what is cut off is shown by three dots.</summary>
    public void Arrange(string text, float size, FontStyle style, bool markup, Vector2 spacing,
        float width = float.MaxValue, int mostLines = int.MaxValue)
    {
        items.Clear();
        lines.Clear();
        (Size, LineHeight, Cut, Broken) = (size, size + spacing.Y, false, false);
        OpenCodes? codes = null;
        int first = 0, breakAt = -1, before = -1;
        var pen = 0f;
        var now = style;
        var font = FontOf(style);
        for (var at = 0; at < text.Length;)
        {
            if (markup && text[at] == '[' && Markup.CodeAt(text, at) is { Length: > 0 } code)
            {
                codes ??= new OpenCodes(style);
                codes.Apply(code);
                at += code.Length;
                now = codes.Style;
                if (FontOf(now) == font) continue;
                font = FontOf(now);
                before = -1;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out var length);
            var place = at;
            at += length;
            if (rune.Value == '\n')
            {
                End(items.Count);
                if (lines.Count == mostLines && at < text.Length) { Cut = true; break; }
                continue;
            }
            if (rune.Value < ' ') continue;
            var glyph = font.Glyph(rune.Value);
            if (before >= 0) pen += font.Between(before, glyph) * size;
            var advance = font.Advance(glyph) * size + spacing.X;
            if (pen + advance > width && items.Count > first && rune.Value != ' ')
            {
                if (lines.Count + 1 == mostLines) { Cut = true; break; }
                Break();
            }
            items.Add(new Item(glyph, place, pen, advance, now, codes?.Color));
            pen += advance;
            before = glyph;
            if (rune.Value == ' ' || IsHyphen(text, place)) breakAt = items.Count;
        }
        if (lines.Count < mostLines) End(items.Count);
        if (Cut) AddEllipsis(width, spacing.X);
        var widest = 0f;
        foreach (var line in lines) widest = Math.Max(widest, line.Width);
        Extent = new Vector2(widest, lines.Count * LineHeight - spacing.Y);

        void Break()
        {
            var next = breakAt > first ? breakAt : items.Count;
            Broken |= next == items.Count && breakAt != next;
            var left = next < items.Count ? items[next].X : pen;
            var wasPen = pen;
            End(next);
            for (var i = next; i < items.Count; i++) items[i] = items[i] with { X = items[i].X - left };
            pen = wasPen - left;
        }

        void End(int end)
        {
            lines.Add(new Line(first, end, WidthOf(first, end, spacing.X)));
            (first, breakAt, before, pen) = (end, -1, -1, 0);
        }
    }

    /// <summary>Between two words that are one, and not before a number.</summary>
    static bool IsHyphen(string text, int at) =>
        text[at] == '-' && at > 0 && at + 1 < text.Length && char.IsLetter(text[at - 1]) && char.IsLetter(text[at + 1]);

    /// <summary>Up to the last letter that can be seen.</summary>
    float WidthOf(int first, int end, float spacing)
    {
        var space = Font.Bold.Glyph(' ');
        while (end > first && items[end - 1].Glyph == space) end--;
        return end == first ? 0 : items[end - 1].X + items[end - 1].Advance - spacing;
    }

    void AddEllipsis(float width, float spacing)
    {
        if (lines.Count == 0) return;
        var line = lines[^1];
        if (line.End < items.Count) items.RemoveRange(line.End, items.Count - line.End);
        var last = items.Count > line.First ? items[^1] : default;
        var glyph = FontOf(last.Style).Glyph(Ellipsis);
        var dots = FontOf(last.Style).Advance(glyph) * Size;
        while (items.Count > line.First && items[^1].X + items[^1].Advance + dots > width) items.RemoveAt(items.Count - 1);
        var pen = items.Count > line.First ? items[^1].X + items[^1].Advance : 0;
        items.Add(new Item(glyph, last.At, pen, dots, last.Style, last.Color));
        lines[^1] = new Line(line.First, items.Count, pen + dots - spacing);
    }

    /// <summary>Where a caret before a character of the text stands: its line and its distance from that line's left end.</summary>
    public (int Line, float X) CaretBefore(int character)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            for (var k = lines[i].First; k < lines[i].End; k++)
                if (items[k].At >= character) return (i, items[k].X);
        }
        if (lines.Count == 0) return (0, 0);
        var last = lines[^1];
        return (lines.Count - 1, last.End > last.First ? items[last.End - 1].X + items[last.End - 1].Advance : 0);
    }
}
