using System.Numerics;

namespace Vantor.Engine;

/// <summary>The window as the game sees it. Without one it has the size that a test gives it.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static bool FullScreen { get; set; }

    /// <summary>0 is the fastest, 2 the finest.</summary>
    public static int Quality { get; set; } = 2;

    /// <summary>The window sizes this display offers.</summary>
    public static IReadOnlyList<(int Width, int Height)> Sizes => throw new NotImplementedException();

    /// <summary>Colours the whole picture; there is one tint at a time.</summary>
    public static Color Tint { get; set; } = Color.Clear;

    public static event Action? Resized;

    public static void Resize(int width, int height)
    {
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Resized?.Invoke();
    }

    /// <summary>The picture of the finished frame; read it after waiting for the end of the frame. None without a window.</summary>
    public static Texture? Capture() => throw new NotImplementedException();
}
