using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>The small text beside the pointer, above all else.</summary>
public static class Tooltip
{
    const int Widest = 320;
    const float Margin = 10;

    static readonly TextBlock block = new();
    static readonly Quads quads = new();

    public static string Text { get; private set; } = "";

    /// <summary>Stays until it is hidden or another one is shown.</summary>
    public static void Show(string? text)
    {
        Text = text ?? "";
        block.Arrange(Text, Theme.Current.SmallText, FontStyle.Bold, markup: true, new Vector2(0, 3), Widest);
    }

    public static void Hide() => Text = "";

    /// <summary>Above the pointer, or wherever it stays inside the window.</summary>
    internal static void Draw(Canvas canvas)
    {
        if (Text.Length == 0) return;
        var size = block.Extent + new Vector2(2 * Margin, 1.6f * Margin);
        var half = new Vector2(UiSpace.Width, UiSpace.Height) / 2;
        var corner = UiSpace.FromPixel(Input.Pointer) + new Vector2(-size.X / 2, 18);
        if (corner.Y + size.Y > half.Y) corner.Y -= size.Y + 44;
        corner = Vector2.Clamp(corner, new Vector2(4) - half, Vector2.Max(half - size - new Vector2(4), new Vector2(4) - half));

        quads.Clear();
        var brush = new Brush(quads, Matrix3x2.CreateTranslation(half) * Matrix3x2.CreateScale(UiSpace.PixelsPerUnit));
        var theme = Theme.Current;
        if (Atlas.Main.Find("box") is { } box) brush.Sprite(box, new Rect(corner.X, corner.Y, size.X, size.Y), theme.Raised.WithAlpha(0.97f));
        for (var i = 0; i < block.Lines.Count; i++)
        {
            var baseline = corner.Y + size.Y - 0.7f * Margin - i * block.LineHeight - Font.Bold.Ascent * block.Size;
            brush.Text(block, block.Lines[i], new Vector2(corner.X + Margin, baseline), theme.Text, theme.Text, 0);
        }
        canvas.Add(quads, Vector2.Zero, 1, Canvas.ClipArea.None);
    }
}
