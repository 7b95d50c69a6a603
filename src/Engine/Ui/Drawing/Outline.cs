using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Closed curves with y upward: a letter or a drawn shape. A curve inside another that runs the other way is a hole.</summary>
public sealed class Outline
{
    /// <summary>Straight without a bend, otherwise drawn towards it.</summary>
    internal readonly record struct Segment(Vector2 From, Vector2 Bend, Vector2 To, bool Straight);

    readonly List<Segment> segments = [];
    Vector2 start, at;

    internal IReadOnlyList<Segment> Segments => segments;

    public Outline Move(float x, float y)
    {
        Close();
        start = at = new Vector2(x, y);
        return this;
    }

    public Outline Line(float x, float y)
    {
        var to = new Vector2(x, y);
        segments.Add(new Segment(at, at, to, true));
        at = to;
        return this;
    }

    public Outline Curve(float bendX, float bendY, float x, float y)
    {
        var to = new Vector2(x, y);
        segments.Add(new Segment(at, new Vector2(bendX, bendY), to, false));
        at = to;
        return this;
    }

    public Outline Close()
    {
        if (at != start) Line(start.X, start.Y);
        return this;
    }

    public static Outline Polygon(params ReadOnlySpan<float> points)
    {
        var outline = new Outline().Move(points[0], points[1]);
        for (var i = 2; i + 1 < points.Length; i += 2) outline.Line(points[i], points[i + 1]);
        return outline.Close();
    }

    public static Outline Box(float x, float y, float width, float height, float corner) => new Outline().AddBox(x, y, width, height, corner);

    public static Outline Circle(float x, float y, float radius) => Box(x - radius, y - radius, radius * 2, radius * 2, radius);

    /// <summary>A rounded box, or as a hole one that runs the other way.</summary>
    public Outline AddBox(float x, float y, float width, float height, float corner, bool hole = false)
    {
        corner = Math.Clamp(corner, 0, Math.Min(width, height) / 2);
        var points = new List<Vector2>();
        AddCorner(points, x + width - corner, y + height - corner, corner, 0);
        AddCorner(points, x + corner, y + height - corner, corner, 1);
        AddCorner(points, x + corner, y + corner, corner, 2);
        AddCorner(points, x + width - corner, y + corner, corner, 3);
        if (hole) points.Reverse();
        Move(points[0].X, points[0].Y);
        foreach (var point in points) Line(point.X, point.Y);
        return Close();
    }

    static void AddCorner(List<Vector2> points, float x, float y, float radius, int quarter)
    {
        const int steps = 12;
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos((quarter + i / (float)steps) * MathF.PI / 2);
            points.Add(new Vector2(x + cos * radius, y + sin * radius));
        }
    }
}
