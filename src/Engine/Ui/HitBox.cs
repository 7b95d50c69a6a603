using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Lets an object hear the pointer. It belongs to the screens alone and is no body of the world. Without a size it covers the
/// object's widget, the visible part of its panel, or all widgets below it.
/// </summary>
public sealed class HitBox : Component
{
    public Vector2 Center { get; set; }
    public Vector2? Size { get; set; }

    /// <summary>In the object's own space.</summary>
    public Bounds Bounds
    {
        get
        {
            if (Size is { } size) return Layout.Flat(new Rect(Center.X - size.X / 2, Center.Y - size.Y / 2, size.X, size.Y));
            if (Object.Get<Widget>() is { } widget) return widget.Bounds;
            return Object.Get<Panel>() is { Clips: true, ClipArea: var seen } ? Layout.Flat(seen) : Layout.BoundsOf(Object);
        }
    }

    /// <summary>Whether a point of <see cref="UiSpace"/> lies inside.</summary>
    internal bool Holds(Vector3 point)
    {
        var world = Transform.ToWorld;
        var upright = world is { M12: 0, M21: 0 } && world.M11 != 0 && world.M22 != 0;
        var at = upright
            ? new Vector3((point.X - world.M41) / world.M11, (point.Y - world.M42) / world.M22, 0)
            : Transform.PointToLocal(point);
        var bounds = Bounds;
        return at.X >= bounds.Min.X && at.X < bounds.Max.X && at.Y >= bounds.Min.Y && at.Y < bounds.Max.Y;
    }

    private protected override void Join() => Widgets.Add(this);
    private protected override void Leave() => Widgets.Remove(this);
}
