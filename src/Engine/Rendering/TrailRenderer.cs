using System.Numerics;

namespace Vantor.Engine;

/// <summary>The fading way that its object has come.</summary>
public sealed class TrailRenderer : QuadRenderer
{
    const float LeastStep = 0.05f;

    [Fresh] readonly List<(Vector3 Point, float Time)> way = [];

    /// <summary>Seconds until a point of the trail has faded.</summary>
    public float Life { get; set; } = 0.5f;

    public float Width { get; set; } = 0.1f;
    public Color Color { get; set; } = Color.White;

    public void Clear() => way.Clear();

    protected override void OnDisable() => Clear();

    protected override void OnLateUpdate()
    {
        var faded = 0;
        while (faded < way.Count && way[faded].Time + Life < Time.Now) faded++;
        way.RemoveRange(0, faded);
        var here = Transform.Position;
        if (way.Count == 0 || Vector3.Distance(way[^1].Point, here) >= LeastStep) way.Add((here, Time.Now));
    }

    internal override Bounds WorldBounds
    {
        get
        {
            if (way.Count == 0) return Bounds.None;
            var bounds = Around(Transform.Position, Width);
            foreach (var (point, _) in way) bounds = bounds.With(Around(point, Width));
            return bounds;
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        for (var i = 0; i < way.Count; i++)
        {
            var (point, time) = way[i];
            var (next, later) = i + 1 < way.Count ? way[i + 1] : (Transform.Position, Time.Now);
            float from = Share(time), to = Share(later);
            Ribbon.Add(quads, view, point, next, Width * from, Width * to,
                Color.WithAlpha(Color.A * from), Color.WithAlpha(Color.A * to), new Rect(from, 0, to - from, 1));
        }
    }

    float Share(float time) => Life <= 0 ? 0 : Math.Clamp(1 - (Time.Now - time) / Life, 0, 1);
}
