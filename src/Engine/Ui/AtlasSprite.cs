namespace Vantor.Engine.Ui;

/// <summary>One picture of an atlas, painted or drawn. Its border stays as it is while the middle stretches.</summary>
public sealed class AtlasSprite
{
    readonly float width, height;

    internal AtlasSprite(Texture picture, Border border, float pixelsPerUnit)
    {
        Picture = picture;
        (width, height) = (picture.Width / pixelsPerUnit, picture.Height / pixelsPerUnit);
        Border = new Border(
            border.Left / pixelsPerUnit, border.Bottom / pixelsPerUnit, border.Right / pixelsPerUnit, border.Top / pixelsPerUnit);
    }

    internal AtlasSprite(Drawing drawing, Border border)
    {
        Drawing = drawing;
        (width, height, Border) = (drawing.Width, drawing.Height, border);
    }

    /// <summary>In units.</summary>
    public int Width => (int)MathF.Round(width);
    public int Height => (int)MathF.Round(height);
    public Border Border { get; }

    internal Texture? Picture { get; }
    internal Drawing? Drawing { get; }
}
