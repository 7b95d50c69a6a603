using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A text. Codes in square brackets colour and style it; see <see cref="Ui.Markup"/>.</summary>
public sealed class Label : Widget
{
    const int SmallestSize = 11;           // below it nobody reads: the end is cut off instead

    string text = "";
    int size = 18;
    FontStyle style = FontStyle.Bold;
    Color? top, bottom;
    TextAlignment alignment;
    TextOverflow overflow = TextOverflow.Grow;
    Vector2 spacing;
    bool markup = true;
    TextEffect effect = TextEffect.Shadow;

    [Fresh] TextBlock? block;
    (int Width, int Height)? arrangedFor;      // none when the text has to be arranged anew

    /// <summary>None counts as empty.</summary>
    [AllowNull]
    public string Text { get => text; set => Rearrange(ref text, value ?? ""); }

    /// <summary>Height of the letters in units, from the highest to the lowest.</summary>
    public int Size { get => size; set => Rearrange(ref size, Math.Clamp(value, 1, 400)); }

    public FontStyle Style { get => style; set => Rearrange(ref style, value); }

    /// <summary>Colours at the top and the bottom of each line, multiplied with <see cref="Widget.Color"/>.</summary>
    public Color? GradientTop { get => top; set => Change(ref top, value); }
    public Color? GradientBottom { get => bottom; set => Change(ref bottom, value); }

    public TextAlignment Alignment { get => alignment; set => Change(ref alignment, value); }
    public TextOverflow Overflow { get => overflow; set => Rearrange(ref overflow, value); }

    /// <summary>Added between letters and between lines.</summary>
    public Vector2 Spacing { get => spacing; set => Rearrange(ref spacing, value); }

    /// <summary>Off shows the codes as they are written.</summary>
    public bool Markup { get => markup; set => Rearrange(ref markup, value); }

    /// <summary>What sets the letters off from what is behind them.</summary>
    public TextEffect Effect { get => effect; set => Change(ref effect, value); }

    /// <summary>A label that grows is as large as its text.</summary>
    public override int Width
    {
        get => overflow == TextOverflow.Grow ? (int)MathF.Ceiling(Block.Extent.X) : base.Width;
        set => base.Width = value;
    }

    public override int Height
    {
        get => overflow is TextOverflow.Grow or TextOverflow.GrowDown ? (int)MathF.Ceiling(Block.Extent.Y) : base.Height;
        set => base.Height = value;
    }

    /// <summary>The size of the text as it is drawn.</summary>
    public Vector2 PrintedSize => Block.Extent;

    /// <summary>Around the printed text.</summary>
    public override Bounds Bounds
    {
        get
        {
            if (text.Length == 0) return new Bounds(Vector3.Zero, Vector3.Zero);
            var corner = Corner;
            return new Bounds(new Vector3(corner, 0), new Vector3(corner + Block.Extent, 0));
        }
    }

    /// <summary>
    /// The lines that a text takes in this label's letters. Codes that stand open at the end of a line open the next one.
    /// </summary>
    public IReadOnlyList<string> Wrap(string text, float width)
    {
        var wrapped = new TextBlock();
        wrapped.Arrange(text, size, style, markup, spacing, width);
        var lines = new List<string>(wrapped.Lines.Count);
        var codes = new OpenCodes(FontStyle.Normal);
        var start = 0;
        for (var i = 0; i < wrapped.Lines.Count; i++)
        {
            var end = i + 1 < wrapped.Lines.Count ? StartOf(wrapped, i + 1, text) : text.Length;
            var line = text[start..end];
            lines.Add(codes.Text + line.TrimEnd('\n', '\r').TrimEnd(' '));
            if (markup)
                for (var at = line.IndexOf('['); at >= 0; at = line.IndexOf('[', at + 1)) codes.Apply(Ui.Markup.CodeAt(line, at));
            start = end;
        }
        return lines;

        // An empty line has no letter: it ends with the next line break.
        int StartOf(TextBlock block, int line, string text)
        {
            var (first, last, _) = block.Lines[line - 1];
            var after = last > first ? block.Items[last - 1].At + 1 : start;
            var next = block.Lines[line];
            var limit = next.End > next.First ? block.Items[next.First].At : text.Length;
            var ended = text.IndexOf('\n', after, Math.Max(0, limit - after));
            return ended >= 0 ? ended + 1 : limit;
        }
    }

    internal TextBlock Block
    {
        get
        {
            var room = (base.Width, base.Height);
            if (block is not null && arrangedFor is { } known && (known == room || overflow == TextOverflow.Grow)) return block;
            arrangedFor = room;
            Arrange(block ??= new TextBlock(), room.Width, room.Height);
            return block;
        }
    }

    void Arrange(TextBlock result, int width, int height)
    {
        if (overflow == TextOverflow.Grow) result.Arrange(text, size, style, markup, spacing);
        else if (overflow == TextOverflow.GrowDown) result.Arrange(text, size, style, markup, spacing, width);
        else if (overflow == TextOverflow.Clamp) result.Arrange(text, size, style, markup, spacing, width, LinesIn(height, size));
        else Shrink(result, width, height);
    }

    /// <summary>Finds the largest size at which everything fits and no word is broken; what does not fit even then is cut off.</summary>
    void Shrink(TextBlock result, int width, int height)
    {
        if (Fits(size)) return;
        int low = Math.Min(SmallestSize, size), high = size - 1, best = low;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            if (Fits(middle)) (best, low) = (middle, middle + 1);
            else high = middle - 1;
        }
        Fits(best);

        bool Fits(int tried)
        {
            result.Arrange(text, tried, style, markup, spacing, width, LinesIn(height, tried));
            return !result.Cut && !result.Broken && result.Extent.X <= width + 0.01f;
        }
    }

    int LinesIn(int height, int letters) => Math.Max(1, (int)((height + spacing.Y + 0.01f) / Math.Max(1, letters + spacing.Y)));

    Vector2 Corner
    {
        get
        {
            var room = new Vector2(Area.Width, Area.Height);
            if (overflow == TextOverflow.Grow) room.X = Block.Extent.X;
            if (overflow is TextOverflow.Grow or TextOverflow.GrowDown) room.Y = Block.Extent.Y;
            return -room * Pivot.Part + (room - Block.Extent) * new Vector2(Aligned, Pivot.Part.Y);
        }
    }

    float Aligned => alignment == TextAlignment.ByPivot ? Pivot.Part.X : ((int)alignment - 1) / 2f;

    internal override void Draw(Brush brush)
    {
        if (text.Length == 0) return;
        var corner = Corner;
        Color32 low = bottom is { } end ? Color * end : Color, high = top is { } start ? Color * start : Color;
        // Around dark letters it would only be dirt.
        var dark = high.R + high.G + high.B < 300;
        for (var i = 0; i < Block.Lines.Count; i++)
        {
            var line = Block.Lines[i];
            if (line.End == line.First) continue;
            var left = corner.X + (Block.Extent.X - line.Width) * Aligned;
            var baseline = corner.Y + Block.Extent.Y - i * Block.LineHeight - Font.Bold.Ascent * Block.Size;
            brush.Text(Block, line, new Vector2(left, baseline), low, high, dark ? TextEffect.None : effect);
        }
    }

    /// <summary>Where a caret before a character stands, at the foot of its line.</summary>
    internal Vector2 CaretBefore(int character)
    {
        var (line, x) = Block.CaretBefore(character);
        var corner = Corner;
        var width = Block.Lines.Count > line ? Block.Lines[line].Width : 0;
        return new Vector2(corner.X + (Block.Extent.X - width) * Aligned + x, corner.Y + Block.Extent.Y - (line + 1) * Block.LineHeight);
    }

    void Rearrange<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        arrangedFor = null;
        Redraw();
    }
}
