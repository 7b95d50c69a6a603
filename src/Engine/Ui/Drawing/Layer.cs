using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A panel with its widgets in the order in which they are drawn; the one without a panel has the rest.</summary>
sealed class Layer(Panel? panel)
{
    /// <summary>What has kept its size for so long is painted for it; until then it is stretched.</summary>
    public const int FramesAtRest = 4;

    readonly List<Widget> widgets = [];
    long computedAt = -1;
    float alpha;
    Canvas.ClipArea clip;
    Matrix3x2 place;
    Vector2 worldScale = Vector2.One;          // the scale for which the widgets are painted
    Vector2 lastScale;
    int changedAt;

    public int Depth => panel?.Depth ?? 0;
    public List<Widget> Widgets => widgets;

    /// <summary>The layer of the panel further up in the tree.</summary>
    public Layer? Above { get; set; }

    /// <summary>Its place in the tree.</summary>
    public int Order { get; set; }

    public void Draw(Canvas canvas)
    {
        Compute();
        if (alpha <= 0.002f || clip.Min.X >= clip.Max.X || clip.Min.Y >= clip.Max.Y) return;
        var painted = worldScale * UiSpace.PixelsPerUnit;
        var still = place is { M12: 0, M21: 0 } && MathF.Abs(place.M11 - painted.X) < 1e-4f && MathF.Abs(place.M22 - painted.Y) < 1e-4f;
        var offset = new Vector2(MathF.Round(place.M31), MathF.Round(place.M32));
        var stretched = still || painted.X == 0 || painted.Y == 0 ? default : Matrix3x2.CreateScale(Vector2.One / painted) * place;
        foreach (var widget in widgets)
        {
            if (!widget.Visible || widget.Color.A <= 0) continue;
            if (widget is Stage { Camera: { Running: true } camera })
            {
                canvas.Add(camera, widget.WindowPart, clip);
                continue;
            }
            var quads = (widget.picture ??= new WidgetPicture()).Of(widget, panel?.Object, painted);
            if (still) canvas.Add(quads, offset, alpha * widget.Dim, clip);
            else canvas.Add(quads, stretched, alpha * widget.Dim, clip);
        }
    }

    /// <summary>Its pose, its alpha and what is seen of it, together with those above; once a frame.</summary>
    void Compute()
    {
        if (computedAt == Ui.Widgets.Pictures) return;
        computedAt = Ui.Widgets.Pictures;
        Above?.Compute();
        alpha = (panel?.Alpha ?? 1) * (Above?.alpha ?? 1);
        var world = panel?.Transform.ToWorld ?? Matrix4x4.Identity;
        var unit = UiSpace.PixelsPerUnit;
        place = new Matrix3x2(world.M11 * unit, world.M12 * unit, world.M21 * unit, world.M22 * unit,
            world.M41 * unit + Screen.Width / 2f, world.M42 * unit + Screen.Height / 2f);
        Settle(Brush.ScaleOf(place) / unit);
        clip = Above?.clip ?? Canvas.ClipArea.None;
        if (panel is not { Clips: true }) return;
        var area = panel.ClipArea;
        Vector2 a = Vector2.Transform(new Vector2(area.X, area.Y), place), b = Vector2.Transform(new Vector2(area.Right, area.Top), place);
        Vector2 min = Vector2.Min(a, b), max = Vector2.Max(a, b);
        clip = clip.Within(Vector2.Round(min), Vector2.Round(max), Vector2.Max(panel.SoftEdge * unit, Vector2.One));
    }

    /// <summary>A panel that grows or shrinks is stretched, and painted anew when it rests.</summary>
    void Settle(Vector2 scale)
    {
        if (Vector2.DistanceSquared(scale, worldScale) < 1e-8f) changedAt = 0;
        else if (changedAt == 0 || scale != lastScale) (changedAt, lastScale) = ((int)Time.Frame, scale);
        else if (Time.Frame - changedAt > FramesAtRest) (worldScale, changedAt) = (scale, 0);
    }
}
