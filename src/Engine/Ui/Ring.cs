using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A disc as wide as the widget with a round hole, and a line of another colour along the hole's edge.</summary>
public sealed class Ring : Widget
{
    const int Segments = 72;
    const float Line = 2;                      // the width of the line around the hole

    float hole;
    Color lineColor = Color.White;

    /// <summary>The hole's radius.</summary>
    public float Hole { get => hole; set => Change(ref hole, value); }

    public Color LineColor { get => lineColor; set => Change(ref lineColor, value); }

    internal override void Draw(Brush brush)
    {
        var outer = Area.Width / 2;
        var (inner, edge) = (Math.Clamp(hole, 0, outer), Math.Clamp(hole + Line, 0, outer));
        var from = Vector2.UnitX;
        for (var step = 1; step <= Segments; step++)
        {
            var (sine, cosine) = MathF.SinCos(step * 2 * MathF.PI / Segments);
            var to = new Vector2(cosine, sine);
            brush.Quad(Area.Center + from * inner, Area.Center + from * edge, Area.Center + to * edge, Area.Center + to * inner, lineColor);
            brush.Quad(Area.Center + from * edge, Area.Center + from * outer, Area.Center + to * outer, Area.Center + to * edge, Color);
            from = to;
        }
    }
}
