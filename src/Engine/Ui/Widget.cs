using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Something that is drawn on a screen. Its place and scale are those of its object; one unit is one of <see cref="UiSpace"/>.</summary>
public abstract class Widget : Component
{
    int width = 100, height = 100, depth;
    Color color = Color.White;
    Pivot pivot = Pivot.Center;

    public int Width { get => width; set => Change(ref width, Math.Max(0, value)); }
    public int Height { get => height; set => Change(ref height, Math.Max(0, value)); }

    /// <summary>Higher ones lie above lower ones of the same panel.</summary>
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

    public Color Color { get => color; set => Change(ref color, value); }
    public float Alpha { get => color.A; set => Color = color.WithAlpha(value); }

    /// <summary>The point of the widget that lies on its object.</summary>
    public Pivot Pivot { get => pivot; set => Change(ref pivot, value); }

    public Panel? Panel => Object.GetAbove<Panel>();

    /// <summary>In its own space.</summary>
    public virtual Bounds Bounds => Around(new Vector2(width, height));

    public Bounds BoundsIn(Transform space) => Layout.Between(Transform, space, Bounds);

    private protected Bounds Around(Vector2 size)
    {
        var corner = -size * pivot.Part;
        return new Bounds(new Vector3(corner, 0), new Vector3(corner + size, 0));
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    /// <summary>What the widget shows has changed.</summary>
    private protected virtual void Redraw() { }
}
