using System.Numerics;

namespace Vantor.Engine.Ui;

// What the player does: drags, the wheel, and what is still gliding after a drag.
public sealed partial class ScrollView
{
    internal void Press()
    {
        wasOnItsWay = Object.Get<Spring>() is { Enabled: true };
        Halt();
        content = ContentBounds;
    }

    /// <summary>True if a drag that way moves the content.</summary>
    internal bool Follows(Vector2 drag) => Math.Abs(drag.X) > Math.Abs(drag.Y) ? Horizontal : Vertical;

    /// <summary>Pixels; beyond its end the content follows only half of the way.</summary>
    internal void Drag(Vector2 pixels)
    {
        IsDragging = true;
        var units = pixels / UiSpace.PixelsPerUnit * Axes;
        var over = Restricts ? Overshoot(Vector2.Zero) : Vector2.Zero;
        if (over.X != 0) units.X /= 2;
        if (over.Y != 0) units.Y /= 2;
        speed = Vector2.Lerp(speed, units / Math.Max(Time.RealDelta, 0.001f), 0.5f);
        MoveBy(units);
    }

    internal void Release()
    {
        if (!IsDragging)
        {
            if (wasOnItsWay) Object.Get<Spring>()?.Enabled = true;      // a click must not leave it between two pages or beyond its end
            return;
        }
        IsDragging = false;
        DragFinished.Run();
        if (Object.Get<Spring>() is { Enabled: true }) speed = Vector2.Zero;       // a handler sends the content elsewhere
        else if (Object.Get<CenterOnChild>() is { Enabled: true } center) center.Recenter();
        else if (Restricts && Restrict(atOnce: false)) speed = Vector2.Zero;
    }

    /// <summary>True if there was anything to scroll.</summary>
    internal bool Wheel(float notches)
    {
        if (WheelFactor == 0 || Axes == Vector2.Zero) return false;
        speed = Vector2.Zero;
        Measure();
        var spring = Object.Get<Spring>();
        var started = spring is { Enabled: true } ? new Vector2(spring.Target.X, spring.Target.Y) - Place : Vector2.Zero;
        var way = started + (Vertical ? new Vector2(0, -notches) : new Vector2(notches, 0)) * WheelFactor;
        if (Restricts) way += Overshoot(way);
        if (way.LengthSquared() < 0.01f) return false;
        Spring.Begin(Object, Transform.LocalPosition + new Vector3(way, 0), WheelStrength);
        return true;
    }

    internal override void Advance(float seconds)
    {
        if (IsDragging || speed == Vector2.Zero) return;
        speed *= MathF.Exp(-Friction * seconds);
        MoveBy(speed * seconds);
        if (Restricts && Restrict(atOnce: false) || speed.Length() < SlowestGlide) speed = Vector2.Zero;
    }

    /// <summary>The player moved a bar.</summary>
    internal void BarMoved(ScrollBar bar)
    {
        if (writesBars) return;
        Halt();
        Measure();
        var room = Room;
        var way = Vector2.Zero;
        if (bar == horizontalBar) way.X = Seen.X - bar.Value * room.X - content.Min.X;
        if (bar == verticalBar) way.Y = Seen.Top + bar.Value * room.Y - content.Max.Y;
        Panel.MoveContent(way);
    }
}
