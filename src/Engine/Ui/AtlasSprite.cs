namespace Vantor.Engine.Ui;

/// <summary>One picture of an atlas. The border is cut in nine for stretching; a scale of 2 means that two of its pixels are one unit.</summary>
public sealed record AtlasSprite(Texture Picture, Border Border = default, float PixelsPerUnit = 1)
{
    public int Width => (int)MathF.Round(Picture.Width / PixelsPerUnit);
    public int Height => (int)MathF.Round(Picture.Height / PixelsPerUnit);
}
