using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>
/// Immediate GUI for the console and overlays: pixels from the top left, called only inside OnGui. Every component begins with the
/// plain settings.
/// </summary>
public static partial class Gui
{
    const int TextSize = 16;
    const float Margin = 6;

    static Theme Theme => Theme.Current;

    /// <summary>Higher ones lie above lower ones, those below 0 under all screens.</summary>
    public static int Depth { get; set; }

    /// <summary>Colours what follows.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>Off greys the controls out and leaves them deaf.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Pixels for one unit of everything below: <c>UiSpace.PixelsPerUnit</c> lays out in the units of the screens.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>A dark area; the pointer reaches no widget below it.</summary>
    public static void Box(Rect area, string text = "")
    {
        Face(area, Theme.Panel.WithAlpha(1));
        Cover(area);
        Write(new Rect(area.X + Margin, area.Y + Margin, area.Width - 2 * Margin, TextSize), text, Theme.Text, 0.5f, FontStyle.Bold);
    }

    /// <summary>Breaks its lines at the area's width.</summary>
    public static void Label(Rect area, string text) => Write(area, text, Color.White, 0);

    public static bool Button(Rect area, string text)
    {
        var state = Follow(area);
        var look = Theme.ButtonOf(Theme.Control).Of(Enabled, state.Held, state.Over);
        Face(area, look.Face, look.Sprite ?? "box");
        var line = area.Y + (area.Height - TextSize) / 2 - 1 - look.Shift.Y;
        Write(new Rect(area.X + Margin, line, area.Width - 2 * Margin, TextSize), text, look.Text, 0.5f, FontStyle.Bold);
        return state.Clicked;
    }

    /// <summary>Gives the new value.</summary>
    public static bool Toggle(Rect area, bool value, string text)
    {
        var state = Follow(area);
        var side = Math.Min(area.Height, TextSize + 6);
        var box = new Rect(area.X, area.Y + (area.Height - side) / 2, side, side);
        Face(box, state.Over ? Theme.Control : Theme.Sunk, "flat");
        if (value) Face(new Rect(box.X + 3, box.Y + 3, side - 6, side - 6), Theme.Accent, "check");
        var words = new Rect(box.Right + Margin, area.Y + (area.Height - TextSize) / 2, area.Width - side - Margin, TextSize);
        Write(words, text, Theme.Text, 0, FontStyle.Bold);
        return state.Clicked ? !value : value;
    }

    public static void Picture(Rect area, Texture texture) => Draw(brush => brush.Picture(texture, Up(area), Rect.Unit, Color));

    /// <summary>The space that a text takes in lines of this width.</summary>
    public static Vector2 SizeOf(string text, float width = float.MaxValue) => Arranged(text, width).Extent;

    // ---- drawing ----

    static void Face(Rect area, Color color, string sprite = "flat")
    {
        if (Atlas.Main.Find(sprite) is { } found) Draw(brush => brush.Sprite(found, Up(area), color * Color));
    }

    static void Write(Rect area, string text, Color color, float aligned, FontStyle style = FontStyle.Normal)
    {
        if (text.Length == 0 || !Seen(area with { Height = Math.Max(area.Height, TextSize) })) return;
        var block = Arranged(text, area.Width, style);
        Draw(brush =>
        {
            for (var i = 0; i < block.Lines.Count; i++)
            {
                var line = block.Lines[i];
                var baseline = -(area.Y + i * block.LineHeight + Font.Bold.Ascent * TextSize);
                brush.Text(block, line, new Vector2(area.X + (area.Width - line.Width) * aligned, baseline), color * Color, color * Color);
            }
        });
    }

    /// <summary>The drawing side has y upward.</summary>
    static Rect Up(Rect area) => new(area.X, -area.Y - area.Height, area.Width, area.Height);

    static TextBlock Arranged(string text, float width, FontStyle style = FontStyle.Normal)
    {
        const int most = 1000;
        if (texts.Count > most) texts.Clear();
        if (texts.TryGetValue((text, width, style), out var known)) return known;
        var block = new TextBlock();
        block.Arrange(text, TextSize, style, markup: false, new Vector2(0, 2), width);
        return texts[(text, width, style)] = block;
    }
}
