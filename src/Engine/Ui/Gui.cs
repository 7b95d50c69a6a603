namespace Vantor.Engine;

/// <summary>Immediate GUI for the console and overlays: pixels from the top left, called only inside OnGui.</summary>
public static class Gui
{
    /// <summary>Higher ones lie above lower ones.</summary>
    public static int Depth { get; set; }

    public static Color Color { get; set; } = Color.White;

    /// <summary>Off greys the controls out and leaves them deaf.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Pixels for one unit of everything below: <c>UiSpace.PixelsPerUnit</c> lays out in the units of the screens.</summary>
    public static float Scale { get; set; } = 1;

    public static void Box(Rect area, string text = "") => throw new NotImplementedException();
    public static void Label(Rect area, string text) => throw new NotImplementedException();
    public static bool Button(Rect area, string text) => throw new NotImplementedException();
    public static bool Toggle(Rect area, bool value, string text) => throw new NotImplementedException();
    public static void Picture(Rect area, Texture texture) => throw new NotImplementedException();
    public static string TextField(Rect area, string text) => throw new NotImplementedException();

    /// <summary>Shows a part of a larger content; tells where it is scrolled to. Close it with <see cref="EndScroll"/>.</summary>
    public static System.Numerics.Vector2 BeginScroll(Rect area, System.Numerics.Vector2 position, Rect content) => throw new NotImplementedException();

    /// <summary>The space that a text takes in lines of this width.</summary>
    public static System.Numerics.Vector2 SizeOf(string text, float width = float.MaxValue) => throw new NotImplementedException();

    public static void EndScroll() => throw new NotImplementedException();
}
