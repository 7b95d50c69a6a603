using System.Numerics;

namespace Vantor.Engine;

/// <summary>Paints round white pictures that fade towards their edge.</summary>
static class Disc
{
    const int Side = 64;

    /// <summary>The alpha follows from how near a pixel is to the middle: 1 there, 0 at the edge and beyond.</summary>
    public static Texture Paint(Func<float, float> alpha)
    {
        var pixels = new Color32[Side * Side];
        for (var i = 0; i < pixels.Length; i++)
        {
            var away = Vector2.Distance(new Vector2(i % Side, i / Side), new Vector2((Side - 1) / 2f)) / (Side / 2f);
            pixels[i] = new Color32(255, 255, 255, (byte)(255 * alpha(MathF.Max(0, 1 - away))));
        }
        return new Texture(Side, Side, pixels) { Smooth = true };
    }
}
