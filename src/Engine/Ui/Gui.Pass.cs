using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

public static partial class Gui
{
    const float BarWidth = 10;

    readonly record struct State(bool Over, bool Held, bool Clicked);
    readonly record struct Item(int Depth, int Order, Quads Quads, Canvas.ClipArea Clip);
    readonly record struct Frame(Vector2 Origin, Canvas.ClipArea Clip);

    static readonly Dictionary<(string, float, FontStyle), TextBlock> texts = [];
    static readonly List<Quads> pool = [];
    static readonly List<Item> items = [];
    static readonly List<Rect> covered = [];                  // pixels, y upward
    static readonly Stack<Frame> frames = [];
    static Vector2 origin;
    static Canvas.ClipArea clip = Canvas.ClipArea.None;
    static int control, held;                                 // counted within a pass; 0 is none

    /// <summary>Asks every component what it shows and tells it what was clicked.</summary>
    internal static void Pass()
    {
        items.Clear();
        covered.Clear();
        control = 0;
        Stamps.Begin();
        World.Gui();
        if (!Input.Held(Key.Pointer0)) held = 0;
        items.Sort(static (a, b) => (a.Depth, a.Order).CompareTo((b.Depth, b.Order)));
    }

    /// <summary>Before each component.</summary>
    internal static void Begin()
    {
        (Depth, Color, Enabled, Scale) = (0, Color.White, true, 1);
        frames.Clear();
        (origin, clip) = (Vector2.Zero, Canvas.ClipArea.None);
    }

    /// <param name="under">What lies under the screens, else what lies over them.</param>
    internal static void Draw(Canvas canvas, bool under)
    {
        foreach (var item in items)
            if (item.Depth < 0 == under) canvas.Add(item.Quads, Vector2.Zero, 1, item.Clip);
    }

    /// <summary>Whether a pixel lies on something that keeps the pointer from the widgets below.</summary>
    internal static bool Covers(Vector2 pixel)
    {
        foreach (var area in covered)
            if (area.Contains(pixel)) return true;
        return false;
    }

    internal static void Reset()
    {
        items.Clear();
        covered.Clear();
        texts.Clear();
        held = 0;
    }

    /// <summary>
    /// Shows a part of a larger content, whose places count from its own top left; gives where it is scrolled to. Close it with
    /// <see cref="EndScroll"/>.
    /// </summary>
    public static Vector2 BeginScroll(Rect area, Vector2 position, Rect content)
    {
        var room = Vector2.Max(Vector2.Zero, new Vector2(content.Width - area.Width, content.Height - area.Height));
        var over = PixelsOf(area).Contains(Input.Pointer);
        if (over && Input.Scrolled != 0) position.Y -= Input.Scrolled * TextSize * 3;
        if (room.Y > 0) position.Y = Bar(area, Math.Clamp(position.Y, 0, room.Y), room.Y);
        position = Vector2.Clamp(position, Vector2.Zero, room);
        frames.Push(new Frame(origin, clip));
        var seen = PixelsOf(area);
        clip = clip.Within(new Vector2(seen.X, seen.Y), new Vector2(seen.Right, seen.Top), Vector2.One);
        origin += new Vector2(area.X - content.X, area.Y - content.Y) - position;
        return position;
    }

    public static void EndScroll()
    {
        if (frames.TryPop(out var outer)) (origin, clip) = (outer.Origin, outer.Clip);
    }

    static float Bar(Rect area, float position, float room)
    {
        var track = new Rect(area.Right - BarWidth, area.Y, BarWidth, area.Height);
        var length = Math.Max(24, area.Height * area.Height / (area.Height + room));
        var state = Follow(track);
        if (state.Held) position = Math.Clamp((Pointer.Y - track.Y - length / 2) / Math.Max(1, area.Height - length), 0, 1) * room;
        Face(track, Theme.Sunk, "pill");
        var thumb = new Rect(track.X, track.Y + (area.Height - length) * position / room, BarWidth, length);
        Face(thumb, state.Over ? Theme.Text : Theme.QuietText, "pill");
        return position;
    }

    // ---- places ----

    /// <summary>In the units and from the corner that the present calls use.</summary>
    static Vector2 Pointer => new Vector2(Input.Pointer.X, Screen.Height - Input.Pointer.Y) / Scale - origin;

    static Rect PixelsOf(Rect area) => new(
        (area.X + origin.X) * Scale, Screen.Height - (area.Top + origin.Y) * Scale, area.Width * Scale, area.Height * Scale);

    static bool Seen(Rect area)
    {
        var pixels = PixelsOf(area);
        return clip.Touches(new Vector2(pixels.X, pixels.Y), new Vector2(pixels.Right, pixels.Top));
    }

    static void Cover(Rect area) => covered.Add(PixelsOf(area));

    static State Follow(Rect area)
    {
        var id = ++control;
        Cover(area);
        var pointer = Input.Pointer;
        var inClip = pointer.X >= clip.Min.X && pointer.X < clip.Max.X && pointer.Y >= clip.Min.Y && pointer.Y < clip.Max.Y;
        var over = Enabled && inClip && (held == 0 || held == id) && PixelsOf(area).Contains(pointer);
        if (over && held == 0 && Input.Pressed(Key.Pointer0)) held = id;
        var clicked = over && held == id && Input.Released(Key.Pointer0);
        return new State(over, held == id, clicked);
    }

    static void Draw(Action<Brush> draw)
    {
        if (items.Count == pool.Count) pool.Add(new Quads());
        var quads = pool[items.Count];
        quads.Clear();
        var place = Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateTranslation(0, Screen.Height);
        draw(new Brush(quads, Matrix3x2.CreateTranslation(origin.X, -origin.Y) * place));
        items.Add(new Item(Depth, items.Count, quads, clip));
    }
}
