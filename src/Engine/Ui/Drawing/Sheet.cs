namespace Vantor.Engine.Ui;

/// <summary>One large texture that takes many small pictures, placed in rows from the bottom.</summary>
sealed class Sheet
{
    const int Gap = 1;                     // keeps neighbours out of each other's soft edges

    readonly Color32 blank;
    int rowX = Gap, rowY = Gap, rowHeight;

    public Sheet(int size, Color32 blank)
    {
        this.blank = blank;
        var pixels = new Color32[size * size];
        if (blank != default) Array.Fill(pixels, blank);
        Texture = new Texture(size, size, pixels) { Name = "sheet", Smooth = true };
    }

    public Texture Texture { get; }
    public bool Full { get; private set; }

    /// <summary>The rows that changed since they were last uploaded, from the first up to the one before the end.</summary>
    public (int First, int End) Changed { get; private set; }

    /// <summary>A free place of this size; none when the sheet is full.</summary>
    public (int X, int Y)? Take(int width, int height)
    {
        var size = Texture.Width;
        if (rowX + width + Gap > size)
        {
            rowX = Gap;
            rowY += rowHeight + Gap;
            rowHeight = 0;
        }
        if (rowY + height + Gap > size || width + 2 * Gap > size)
        {
            Full = true;
            return null;
        }
        var place = (rowX, rowY);
        rowX += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return place;
    }

    public Span<Color32> Row(int x, int y, int width) => Texture.Pixels.AsSpan(y * Texture.Width + x, width);

    public void MarkChanged(int y, int height)
    {
        Changed = Changed.End == 0 ? (y, y + height) : (Math.Min(Changed.First, y), Math.Max(Changed.End, y + height));
        Texture.Changed();
    }

    public void Uploaded() => Changed = default;

    public void Clear()
    {
        Array.Fill(Texture.Pixels, blank);
        (rowX, rowY, rowHeight, Full) = (Gap, Gap, 0, false);
        MarkChanged(0, Texture.Height);
    }
}
