using System.Numerics;

namespace Vantor.Engine;

/// <summary>A band through points of the world that always faces the camera.</summary>
public sealed class LineRenderer : QuadRenderer
{
    public Vector3[] Points { get; set; } = [];
    public float StartWidth { get; set; } = 0.05f;
    public float EndWidth { get; set; } = 0.05f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    internal override Bounds WorldBounds
    {
        get
        {
            var bounds = Bounds.None;
            if (Points.Length < 2) return bounds;
            foreach (var point in Points) bounds = bounds.With(Around(point, Math.Max(StartWidth, EndWidth)));
            return bounds;
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        for (var i = 0; i + 1 < Points.Length; i++)
        {
            float from = (float)i / (Points.Length - 1), to = (float)(i + 1) / (Points.Length - 1);
            Ribbon.Add(quads, view, Points[i], Points[i + 1], Blend.Lerp(StartWidth, EndWidth, from), Blend.Lerp(StartWidth, EndWidth, to),
                Color.Lerp(StartColor, EndColor, from), Color.Lerp(StartColor, EndColor, to), new Rect(from, 0, to - from, 1));
        }
    }
}
