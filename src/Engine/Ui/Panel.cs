using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A layer of widgets: everything below its object, up to the next panel.</summary>
public sealed class Panel : Component
{
    int depth;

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

    /// <summary>Of what is seen, in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] Corners => throw new NotImplementedException();

    /// <summary>The smallest move that brings a rectangle of the panel's space inside.</summary>
    public Vector2 ConstrainOffset(Bounds bounds) => throw new NotImplementedException();

    /// <summary>Moves a child of the panel inside, at once or with a spring.</summary>
    public bool Constrain(SceneObject child, bool atOnce) => throw new NotImplementedException();
}
