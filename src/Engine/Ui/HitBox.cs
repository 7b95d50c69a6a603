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
            if (Size is { } size) return Flat(Center - size / 2, Center + size / 2);
            if (Object.Get<Widget>() is { } widget) return widget.Bounds;
            if (Object.Get<Panel>() is not { Clips: true, ClipArea: var area }) return Layout.BoundsOf(Object);
            return Flat(new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top));
        }
    }

    static Bounds Flat(Vector2 min, Vector2 max) => new(new Vector3(min, 0), new Vector3(max, 0));

    /// <summary>Whether a point of <see cref="UiSpace"/> lies inside.</summary>
    internal bool Holds(Vector3 point)
    {
        var world = Transform.ToWorld;
        var upright = world is { M12: 0, M21: 0 } && world.M11 != 0 && world.M22 != 0;
        var at = upright ? new Vector3((point.X - world.M41) / world.M11, (point.Y - world.M42) / world.M22, 0) : Transform.PointToLocal(point);
        var bounds = Bounds;
        return at.X >= bounds.Min.X && at.X < bounds.Max.X && at.Y >= bounds.Min.Y && at.Y < bounds.Max.Y;
    }

    private protected override void Join() => Widgets.Add(this);
    private protected override void Leave() => Widgets.Remove(this);
}
