namespace Vantor.Engine;

/// <summary>The native window: opens it, runs the frames until it closes, draws.</summary>
public static class Window
{
    public static void Open(string title, int width, int height) => throw new NotImplementedException();

    /// <summary>Frames until the player closes the window or <see cref="Runtime.Quit"/> is set.</summary>
    public static void Run() => throw new NotImplementedException();

    internal static void Draw() => throw new NotImplementedException();
}
