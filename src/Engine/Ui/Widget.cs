using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Something that is drawn on a screen. Its place and scale are those of its object; one unit is one of <see cref="UiSpace"/>.
/// </summary>
public abstract class Widget : Component
{
    int width = 100, height = 100, depth;
    Color color = Color.White;
    Pivot pivot = Pivot.Center;
    Vector2 nudge;

    [Fresh] internal WidgetPicture? picture; // what was drawn last
    internal int treeOrder;             // its place in the tree

    public virtual int Width { get => width; set => Change(ref width, Math.Max(0, value)); }
    public virtual int Height { get => height; set => Change(ref height, Math.Max(0, value)); }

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

    /// <summary>Off it is not drawn, but layouts still count it.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Moves what is drawn and nothing else: the caption of a pressed button.</summary>
    internal Vector2 Nudge { get => nudge; set => Change(ref nudge, value); }

    /// <summary>Fades what is drawn besides its own alpha: the pictures on a button that is off.</summary>
    internal float Dim { get; set; } = 1;

    public Panel? Panel => Object.GetAbove<Panel>();

    /// <summary>In its own space.</summary>
    public virtual Bounds Bounds => Layout.Flat(Area);

    public Bounds BoundsIn(Transform space) => Layout.Between(Transform, space, Bounds);

    /// <summary>The part of the window it covers, as a camera's viewport takes it: for a 3-D scene inside a screen.</summary>
    public Rect WindowPart
    {
        get
        {
            var bounds = Bounds.Moved(Transform.ToWorld);
            var window = new Vector2(Math.Max(Screen.Width, 1), Math.Max(Screen.Height, 1));
            var min = UiSpace.ToPixel(new Vector2(bounds.Min.X, bounds.Min.Y)) / window;
            var max = UiSpace.ToPixel(new Vector2(bounds.Max.X, bounds.Max.Y)) / window;
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Its width and height around the pivot.</summary>
    private protected Rect Area
    {
        get
        {
            var corner = -new Vector2(width, height) * pivot.Part;
            return new Rect(corner.X, corner.Y, width, height);
        }
    }

    /// <summary>The largest rectangle of some proportion within another, in its middle.</summary>
    private protected static Rect Inside(Rect area, float width, float height)
    {
        if (width <= 0 || height <= 0) return area;
        var scale = Math.Min(area.Width / width, area.Height / height);
        return new Rect(area.Center.X - width * scale / 2, area.Center.Y - height * scale / 2, width * scale, height * scale);
    }

    internal abstract void Draw(Brush brush);

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    /// <summary>What the widget shows has changed.</summary>
    private protected virtual void Redraw() => picture?.Stale = true;

    private protected override void Join() => Widgets.Add(this);
    private protected override void Leave() => Widgets.Remove(this);
}
