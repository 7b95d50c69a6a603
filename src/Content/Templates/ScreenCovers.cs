using Vantor.Engine;

namespace Vantor.Content;

/// <summary>White pictures that cover the whole screen in the colour of what happens to the player.</summary>
static class ScreenCovers
{
    const int Width = 128, Height = 64;          // powers of two: a processor that draws would have to prepare a way of its own for others
    const float Strongest = 0.55f;               // in the corners; a third of it along the edges

    public static Texture White() => new(1, 1, [new Color32(255, 255, 255, 255)]) { Smooth = true };

    /// <summary>A frame of colour: strong at the edges, nothing where the fight is seen.</summary>
    public static Texture Edges() => Paint((x, y) => Strongest * MathF.Pow(Math.Min((x * x + y * y) / 2, 1), 2.2f));

    /// <summary>The light that plays in water, for a player below its surface.</summary>
    public static Texture Water() => Paint((x, y) => 0.35f + 0.08f * MathF.Sin(9 * x + 3 * MathF.Sin(5 * y)) + 0.25f * (x * x + y * y) / 2);

    /// <param name="alpha">for a place between -1 and 1 in both directions</param>
    static Texture Paint(Func<float, float, float> alpha)
    {
        var pixels = new Color32[Width * Height];
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                pixels[y * Width + x] = new Color32(255, 255, 255, (byte)(255 * alpha(2f * x / (Width - 1) - 1, 2f * y / (Height - 1) - 1)));
        return new Texture(Width, Height, pixels) { Smooth = true };
    }
}
