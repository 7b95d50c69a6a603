using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Scrolls the clipping panel of its object. A drag that begins anywhere inside and the wheel move it; a widget that uses drags
/// itself keeps them.
/// </summary>
public sealed partial class ScrollView : Motion
{
    const float WheelStrength = 18;
    const float Friction = 5;                  // the higher, the sooner a content that was let go in motion comes to rest
    const float SlowestGlide = 15;             // units a second

    ScrollBar? horizontalBar, verticalBar;
    Bounds content;
    long contentOrder = -1, contentFrame;
    Vector2 speed;
    bool writesBars, placed, wasOnItsWay;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Units for one notch of the wheel; 0 leaves the wheel alone.</summary>
    public float WheelFactor { get; set; } = 60;

    /// <summary>Springs back when the player dragged the content beyond its end.</summary>
    public bool Restricts { get; set; } = true;

    /// <summary>The point of the content that a reset shows, and where a small content stays.</summary>
    public Pivot Origin { get; set; } = Pivot.TopLeft;

    public ScrollBar? HorizontalBar { get => horizontalBar; set => Attach(ref horizontalBar, value); }
    public ScrollBar? VerticalBar { get => verticalBar; set => Attach(ref verticalBar, value); }

    public bool IsDragging { get; private set; }

    /// <summary>The player let go of the content.</summary>
    public Handlers DragFinished { get; private set; } = [];

    public Panel Panel => Object.Get<Panel>() ?? throw new InvalidOperationException($"The scroll view '{Object.Name}' has no panel.");

    /// <summary>The bounds of the content in the panel's space, without inactive children.</summary>
    public Bounds ContentBounds => Layout.BoundsOf(Object);

    /// <summary>Shows the beginning of the content.</summary>
    public void ResetPosition()
    {
        Halt();
        placed = true;
        content = ContentBounds;
        var way = ToOrigin(Seen);
        Panel.MoveContent(way * Axes);
        UpdateBars();
    }

    /// <summary>Moves the content, also beyond its end.</summary>
    public void MoveBy(Vector2 units)
    {
        placed = true;
        Panel.MoveContent(units);
        if (horizontalBar is null && verticalBar is null) return;
        Measure();
        WriteBars();
    }

    /// <summary>Brings the content back inside, at once or with a spring; true if it had left.</summary>
    public bool RestrictWithinBounds(bool atOnce)
    {
        content = ContentBounds;
        var had = Restrict(atOnce);
        // What is on its way to an end that is no longer there stops at the new one.
        if (Object.Get<Spring>() is not { Enabled: true } spring) return had;
        var ahead = new Vector2(spring.Target.X, spring.Target.Y) - Place;
        spring.Target += new Vector3(Overshoot(ahead), 0);
        return had;
    }

    /// <summary>Writes the bars after the content has changed.</summary>
    public void UpdateBars()
    {
        content = ContentBounds;
        WriteBars();
    }

    // ---- measures ----

    Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);
    Vector2 Place => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);

    /// <summary>The clip area without its soft edge.</summary>
    Rect Seen
    {
        get
        {
            var (area, edge) = (Panel.ClipArea, Panel.SoftEdge);
            return new Rect(area.X + edge.X, area.Y + edge.Y, area.Width - 2 * edge.X, area.Height - 2 * edge.Y);
        }
    }

    /// <summary>How far the content can move.</summary>
    Vector2 Room => Vector2.Max(new Vector2(content.Size.X - Seen.Width, content.Size.Y - Seen.Height), Vector2.Zero);

    void Halt()
    {
        speed = Vector2.Zero;
        if (Object.Get<Spring>() is { } spring) spring.Enabled = false;
    }

    /// <summary>Measuring a long list takes time: while it moves it keeps its size, unless rows come or go.</summary>
    void Measure()
    {
        const int framesOfOneMove = 30;
        var moving = Running && contentOrder == Widgets.Orders && Time.Frame - contentFrame < framesOfOneMove;
        contentFrame = Time.Frame;
        if (moving) return;
        contentOrder = Widgets.Orders;
        content = ContentBounds;
    }

    Vector2 ToOrigin(Rect seen)
    {
        var free = new Vector2(seen.Width - content.Size.X, seen.Height - content.Size.Y);
        return new Vector2(seen.X - content.Min.X, seen.Y - content.Min.Y) + free * Origin.Part;
    }

    /// <summary>The way back inside after a move; a content smaller than the view stays at its origin.</summary>
    Vector2 Overshoot(Vector2 moved)
    {
        var seen = Seen;
        var home = ToOrigin(seen) - moved;
        Vector2 min = new Vector2(content.Min.X, content.Min.Y) + moved, max = new Vector2(content.Max.X, content.Max.Y) + moved;
        return new Vector2(Way(min.X, max.X, seen.X, seen.Right, home.X), Way(min.Y, max.Y, seen.Y, seen.Top, home.Y)) * Axes;

        static float Way(float min, float max, float from, float to, float home)
        {
            if (max - min <= to - from) return home;
            return min > from ? from - min : max < to ? to - max : 0;
        }
    }

    bool Restrict(bool atOnce)
    {
        var way = Overshoot(Vector2.Zero);
        if (way.LengthSquared() < 0.01f) return false;
        if (atOnce) MoveBy(way);
        else Spring.Begin(Object, Transform.LocalPosition + new Vector3(way, 0), 13);
        return true;
    }

    // ---- bars ----

    void Attach(ref ScrollBar? place, ScrollBar? bar)
    {
        place = bar;
        if (bar is not null) bar.View = this;
    }

    void WriteBars()
    {
        if (writesBars) return;
        writesBars = true;
        try
        {
            var (seen, room) = (Seen, Room);
            horizontalBar?.Show(Part(seen.X - content.Min.X, room.X), seen.Width / Math.Max(content.Size.X, 1));
            verticalBar?.Show(Part(content.Max.Y - seen.Top, room.Y), seen.Height / Math.Max(content.Size.Y, 1));
        }
        finally { writesBars = false; }
    }

    /// <summary>Exactly 0 and 1 at the ends: small errors of sums must not count.</summary>
    static float Part(float passed, float room)
    {
        const float error = 0.05f;
        if (room <= error || passed <= error) return 0;
        return passed >= room - error ? 1 : passed / room;
    }

    /// <summary>What stands in the scene begins at its beginning, unless a script has placed it before. An empty view stays where its rows will come.</summary>
    protected override void OnStart()
    {
        if (placed || ContentBounds.Size == Vector3.Zero) UpdateBars();
        else ResetPosition();
    }
}
