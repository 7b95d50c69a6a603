using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A layer of widgets: everything below its object, up to the next panel.</summary>
public sealed class Panel : Component
{
    int depth;
    [Fresh] internal Layer? layer;

    /// <summary>Panels of higher depth lie above all widgets of lower ones.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            Widgets.OrderChanged();
        }
    }

    /// <summary>Fades everything below, inner panels too.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Cuts off what lies outside <see cref="ClipArea"/>.</summary>
    public bool Clips { get; set; }

    /// <summary>The clip rectangle before it is moved, in the panel's own space.</summary>
    public Rect Clip { get; set; }

    /// <summary>Scrolling moves the panel one way and this the other.</summary>
    public Vector2 ClipOffset { get; set; }

    /// <summary>The width of the edge over which the content fades out.</summary>
    public Vector2 SoftEdge { get; set; }

    /// <summary>What is seen, in the panel's own space.</summary>
    public Rect ClipArea => Clip with { X = Clip.X + ClipOffset.X, Y = Clip.Y + ClipOffset.Y };

    /// <summary>The corners of the visible part, in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] Corners
    {
        get
        {
            var area = Clips ? ClipArea : Whole;
            return [Corner(area.X, area.Y), Corner(area.X, area.Top), Corner(area.Right, area.Top), Corner(area.Right, area.Y)];

            Vector3 Corner(float x, float y) => Transform.PointToWorld(new Vector3(x, y, 0));
        }
    }

    /// <summary>A panel that does not clip sees the whole window.</summary>
    Rect Whole
    {
        get
        {
            var corner = new Vector3(UiSpace.Width / 2f, UiSpace.Height / 2f, 0);
            Vector3 a = Transform.PointToLocal(-corner), b = Transform.PointToLocal(corner);
            return new Rect(a.X, a.Y, b.X - a.X, b.Y - a.Y);
        }
    }

    /// <summary>
    /// The smallest move that brings a rectangle of the panel's space inside the clip area, short of its soft edge. One that is too
    /// large covers it.
    /// </summary>
    public Vector2 ConstrainOffset(Bounds bounds)
    {
        var area = Clips ? ClipArea : Whole;
        return new Vector2(Way(bounds.Min.X, bounds.Max.X, area.X + SoftEdge.X, area.Right - SoftEdge.X),
            Way(bounds.Min.Y, bounds.Max.Y, area.Y + SoftEdge.Y, area.Top - SoftEdge.Y));

        static float Way(float min, float max, float from, float to)
        {
            if (max - min > to - from) (from, to) = (Math.Min(to - (max - min), from), Math.Max(from + max - min, to));
            if (min < from) return from - min;
            return max > to ? to - max : 0;
        }
    }

    /// <summary>Moves everything on the panel, while the part that is seen stays where it is.</summary>
    public void MoveContent(Vector2 units)
    {
        if (units == Vector2.Zero) return;
        Transform.LocalPosition += new Vector3(units, 0);
        if (Clips) ClipOffset -= units / new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);
    }

    /// <summary>Moves a child of the panel inside, at once or with a spring; true if it stood outside.</summary>
    public bool Constrain(SceneObject child, bool atOnce)
    {
        var way = ConstrainOffset(Layout.BoundsOf(child, Transform));
        if (way == Vector2.Zero) return false;
        var target = child.Transform.LocalPosition + new Vector3(way, 0);
        if (atOnce) child.Transform.LocalPosition = target;
        else Spring.Begin(child, target);
        return true;
    }

    private protected override void Join() => Widgets.OrderChanged();
    private protected override void Leave() => Widgets.OrderChanged();
}
