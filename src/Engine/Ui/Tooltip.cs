using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>The small text beside the pointer, above all else.</summary>
public static class Tooltip
{
    const int Widest = 320;
    const float Margin = 10, Gap = 6;
    const float LargestObject = 120;           // beside a larger one it stands at the pointer

    static readonly TextBlock block = new();
    static readonly Quads quads = new();

    static Vector2 foot, head;                 // where it stands, and where it hangs if there is no room above

    public static string Text { get; private set; } = "";

    /// <summary>Stays until it is hidden or another one is shown, above the object under the pointer.</summary>
    public static void Show(string? text)
    {
        Text = text ?? "";
        var pointer = UiSpace.FromPixel(Input.Pointer);
        (foot, head) = (pointer + new Vector2(0, 18), pointer - new Vector2(0, 26));
        if (Touch.Under?.Get<HitBox>() is { } box && box.Bounds.Moved(box.Transform.ToWorld) is var area && area.Size.Y <= LargestObject)
            (foot, head) = (new Vector2(area.Center.X, area.Max.Y + Gap), new Vector2(area.Center.X, area.Min.Y - Gap));
        block.Arrange(Text, Theme.Current.SmallText, FontStyle.Bold, markup: true, new Vector2(0, 3), Widest);
    }

    public static void Hide() => Text = "";

    internal static void Draw(Canvas canvas)
    {
        if (Text.Length == 0) return;
        var size = block.Extent + new Vector2(2 * Margin, 1.6f * Margin);
        var half = new Vector2(UiSpace.Width, UiSpace.Height) / 2;
        var corner = foot - new Vector2(size.X / 2, 0);
        if (corner.Y + size.Y > half.Y) corner.Y = head.Y - size.Y;
        corner = Vector2.Clamp(corner, new Vector2(4) - half, Vector2.Max(half - size - new Vector2(4), new Vector2(4) - half));

        quads.Clear();
        var brush = new Brush(quads, Matrix3x2.CreateTranslation(half) * Matrix3x2.CreateScale(UiSpace.PixelsPerUnit));
        var theme = Theme.Current;
        if (Atlas.Main.Find("box") is { } box) brush.Sprite(box, new Rect(corner.X, corner.Y, size.X, size.Y), theme.Sunk.WithAlpha(1));
        for (var i = 0; i < block.Lines.Count; i++)
        {
            var baseline = corner.Y + size.Y - 0.7f * Margin - i * block.LineHeight - Font.Bold.Ascent * block.Size;
            brush.Text(block, block.Lines[i], new Vector2(corner.X + Margin, baseline), theme.Text, theme.Text);
        }
        canvas.Add(quads, Vector2.Zero, 1, Canvas.ClipArea.None);
    }
}
