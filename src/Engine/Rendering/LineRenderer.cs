using System.Numerics;

namespace Vantor.Engine;

/// <summary>A band through points of the world that always faces the camera.</summary>
public sealed class LineRenderer : QuadRenderer
{
    public Vector3[] Points { get; set; } = [];

    /// <summary>Points and widths are in the object's own space, and go with it.</summary>
    public bool Local { get; set; }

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
            foreach (var point in Points) bounds = bounds.With(Around(Place(point), Math.Max(StartWidth, EndWidth) * Scale));
            return bounds;
        }
    }

    float Scale => Local ? Vector3.Distance(Transform.PointToWorld(Vector3.UnitX), Transform.Position) : 1;

    Vector3 Place(Vector3 point) => Local ? Transform.PointToWorld(point) : point;

    internal override void Write(WorldQuads quads, in View view)
    {
        var scale = Scale;
        for (var i = 0; i + 1 < Points.Length; i++)
        {
            float from = (float)i / (Points.Length - 1), to = (float)(i + 1) / (Points.Length - 1);
            Ribbon.Add(quads, view, Place(Points[i]), Place(Points[i + 1]), Blend.Lerp(StartWidth, EndWidth, from) * scale, Blend.Lerp(StartWidth, EndWidth, to) * scale,
                Color.Lerp(StartColor, EndColor, from), Color.Lerp(StartColor, EndColor, to), new Rect(from, 0, to - from, 1));
        }
    }
}
