using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Lets an object hear the pointer. It belongs to the screens alone and is no body of the world. Without a size it covers the
/// object's widget, or all widgets below an object that has none.
/// </summary>
public sealed class HitBox : Component
{
    public Vector2 Center { get; set; }
    public Vector2? Size { get; set; }

    /// <summary>In the object's own space.</summary>
    public Bounds Bounds => Size is { } size
        ? new Bounds(new Vector3(Center - size / 2, 0), new Vector3(Center + size / 2, 0))
        : Object.Get<Widget>() is { } widget ? widget.Bounds : Layout.BoundsOf(Object);
}
