using System.Numerics;

namespace Vantor.Engine;

/// <summary>What the player does with keys and pointer, constant within a frame. A press shorter than a frame counts as one.</summary>
public static class Input
{
    public static bool Held(Key key) => throw new NotImplementedException();
    public static bool Pressed(Key key) => throw new NotImplementedException();
    public static bool Released(Key key) => throw new NotImplementedException();

    /// <summary>"Horizontal", "Vertical", "Mouse X", "Mouse Y", "Mouse ScrollWheel" or "Fire1"; 0 for an unknown name.</summary>
    public static float Axis(string name) => throw new NotImplementedException();

    /// <summary>Pixels from the lower left of the window.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>The characters typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Opens a line for text in place of a phone's keyboard.</summary>
    public static TextRequest AskText(string text) => throw new NotImplementedException();

    internal static void Read() { }
    internal static void EndFrame() { }
    internal static void Reset() { }
}
