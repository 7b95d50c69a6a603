using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// The units of all screens: laid out for 1000 × 600 with the origin at the centre and y upward. A wider window keeps the height
/// of 600, a narrower one the width of 1000.
/// </summary>
public static class UiSpace
{
    public const int ReferenceWidth = 1000, ReferenceHeight = 600;

    public static int Width => (int)MathF.Round(UnitsPerPixel * Screen.Width);
    public static int Height => (int)MathF.Round(UnitsPerPixel * Screen.Height);
    public static float PixelsPerUnit => 1 / UnitsPerPixel;

    static float UnitsPerPixel
    {
        get
        {
            float width = Math.Max(Screen.Width, 1), height = Math.Max(Screen.Height, 1);
            return MathF.Max(ReferenceHeight, MathF.Round(ReferenceWidth / (width / height))) / height;
        }
    }

    /// <summary>Where a pixel of the window lies; both have y upward.</summary>
    public static Vector2 FromPixel(Vector2 pixel) => (pixel - new Vector2(Screen.Width, Screen.Height) / 2) * UnitsPerPixel;

    public static Vector2 ToPixel(Vector2 point) => point * PixelsPerUnit + new Vector2(Screen.Width, Screen.Height) / 2;
}
