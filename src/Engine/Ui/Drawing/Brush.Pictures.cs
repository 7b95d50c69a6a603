using System.Numerics;

namespace Vantor.Engine.Ui;

sealed partial class Brush
{
    const int LargestDrawing = 400;            // in pixels; larger ones are this one stretched

    /// <summary>Draws a sprite into a rectangle of the widget; with a border only its middle stretches.</summary>
    public void Sprite(AtlasSprite sprite, Rect area, Color32 color, float fill = 1, FillDirection direction = default, Flip flip = default)
    {
        fill = float.IsNaN(fill) ? 0 : Math.Clamp(fill, 0, 1);
        if (fill == 0 || area.Width <= 0 || area.Height <= 0) return;
        area = Snap(area);
        var sweeps = direction is FillDirection.Clockwise or FillDirection.CounterClockwise && fill < 1;
        if (sprite.Border != default && !sweeps)
        {
            Sliced(sprite, Snap(Filled(area, Math.Max(fill, LeastOfBar(area, direction)), direction)), color, flip);
            return;
        }
        int width = Math.Max(1, (int)MathF.Round(area.Width * paint.X)), height = Math.Max(1, (int)MathF.Round(area.Height * paint.Y));
        if (sprite.Drawing is not null && Math.Max(width, height) is var longest and > LargestDrawing)
            (width, height) = (Math.Max(1, width * LargestDrawing / longest), Math.Max(1, height * LargestDrawing / longest));
        var source = Stamps.Of(sprite, width, height)?.Source ?? Own(sprite.Picture);
        if (source.Width == 0) return;
        source = Flipped(source, flip);
        if (sweeps)
        {
            Wedge(area, source, color, fill, direction == FillDirection.Clockwise);
            return;
        }
        var filled = Filled(area, fill, direction);
        Quad(filled, Part(source, area, filled), color);
    }

    /// <summary>The whole of a texture; small ones that stay as they are go through the sheet.</summary>
    public void Picture(Texture texture, Rect area, Rect part, Color32 color)
    {
        area = Snap(area);
        int width = (int)MathF.Round(area.Width / part.Width * paint.X), height = (int)MathF.Round(area.Height / part.Height * paint.Y);
        // One that is written again and again, such as a map, would fill the sheet.
        const int mostVersions = 3, largest = 256;
        var still = texture.Version <= mostVersions && !texture.Repeat && part == Rect.Unit && Math.Max(width, height) <= largest;
        var source = (still ? Stamps.Of(texture, width, height)?.Source : null) ?? Own(texture);
        Quad(area, Part(source, Rect.Unit, part), color);
    }

    Rect Own(Texture? texture)
    {
        if (texture is null) return default;
        quads.Texture = texture;
        return Rect.Unit;
    }

    static Rect Filled(Rect area, float fill, FillDirection direction) => direction switch
    {
        FillDirection.LeftToRight => area with { Width = area.Width * fill },
        FillDirection.RightToLeft => new Rect(area.Right - area.Width * fill, area.Y, area.Width * fill, area.Height),
        FillDirection.BottomToTop => area with { Height = area.Height * fill },
        FillDirection.TopToBottom => new Rect(area.X, area.Top - area.Height * fill, area.Width, area.Height * fill),
        _ => area,
    };

    /// <summary>The beginning of a long thin bar is round, not a sliver.</summary>
    static float LeastOfBar(Rect area, FillDirection direction)
    {
        const float thin = 1 / 3f;
        var part = direction is FillDirection.LeftToRight or FillDirection.RightToLeft ? area.Height / area.Width : area.Width / area.Height;
        return part < thin ? part : 0;
    }

    static Rect Flipped(Rect source, Flip flip)
    {
        if ((flip & Flip.Horizontal) != 0) source = new Rect(source.Right, source.Y, -source.Width, source.Height);
        return (flip & Flip.Vertical) != 0 ? new Rect(source.X, source.Top, source.Width, -source.Height) : source;
    }

    /// <summary>What a piece of the area shows of the source.</summary>
    static Rect Part(Rect source, Rect whole, Rect piece) => new(
        source.X + (piece.X - whole.X) / whole.Width * source.Width, source.Y + (piece.Y - whole.Y) / whole.Height * source.Height,
        piece.Width / whole.Width * source.Width, piece.Height / whole.Height * source.Height);

    void Sliced(AtlasSprite sprite, Rect area, Color32 color, Flip flip)
    {
        var border = sprite.Border;
        // Where there is no room for both edges, all of it becomes smaller: a thin bar keeps round ends.
        var fitAcross = area.Width / Math.Max(border.Left + border.Right, 1e-3f);
        var fitUp = area.Height / Math.Max(border.Bottom + border.Top, 1e-3f);
        var fit = Math.Min(1, Math.Min(fitAcross, fitUp));
        float painted = MathF.Min(paint.X, paint.Y) * fit, shown = MathF.Min(Scale.X, Scale.Y) * fit;
        int width = Math.Max(1, (int)MathF.Round(sprite.Width * painted)), height = Math.Max(1, (int)MathF.Round(sprite.Height * painted));
        if (Stamps.Of(sprite, width, height) is not { } stamp) return;
        var source = Flipped(stamp.Source, flip);
        if ((flip & Flip.Horizontal) != 0) border = border with { Left = border.Right, Right = border.Left };
        if ((flip & Flip.Vertical) != 0) border = border with { Bottom = border.Top, Top = border.Bottom };

        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Cut(area.X, area.Right, border.Left * shown, border.Right * shown, 1 / Scale.X, x);
        Cut(area.Y, area.Top, border.Bottom * shown, border.Top * shown, 1 / Scale.Y, y);
        Cut(source.X, source.Right, border.Left * painted, border.Right * painted, source.Width / width, u);
        Cut(source.Y, source.Top, border.Bottom * painted, border.Top * painted, source.Height / height, v);
        (x[2], y[2]) = (Math.Max(x[1], x[2]), Math.Max(y[1], y[2]));
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var piece = Piece(x, y, column, row);
                if (piece.Width > 0.01f && piece.Height > 0.01f) Quad(piece, Piece(u, v, column, row), color);
            }
    }

    /// <summary>The four places that part a side into its two borders, given in pixels, and the middle.</summary>
    static void Cut(float from, float to, float first, float last, float pixel, Span<float> at) =>
        (at[0], at[1], at[2], at[3]) = (from, from + MathF.Round(first) * pixel, to - MathF.Round(last) * pixel, to);

    static Rect Piece(ReadOnlySpan<float> x, ReadOnlySpan<float> y, int column, int row) =>
        new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);

    /// <summary>A part of the picture like the hand of a clock sweeps it, from the top.</summary>
    void Wedge(Rect area, Rect source, Color32 color, float part, bool clockwise)
    {
        const int eighths = 8;
        var center = area.Center;
        var before = AtAngle(0);
        for (var i = 1; i <= eighths; i++)
        {
            var reached = Math.Min(part, i / (float)eighths);
            var next = AtAngle(reached);
            Triangle(center, before, next, area, source, color);
            before = next;
            if (reached >= part) return;
        }

        Vector2 AtAngle(float turn)
        {
            // The corners lie on the eighths, so every triangle has a straight outer edge.
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            var reach = 1 / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            return center + new Vector2((clockwise ? sin : -sin) * reach * area.Width / 2, cos * reach * area.Height / 2);
        }
    }
}
