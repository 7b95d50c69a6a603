using System.Numerics;

namespace Vantor.Engine;

/// <summary>Distances and crossings between points, lines, triangles and round bodies.</summary>
static class Geometry
{
    const float Tiny = 1e-12f;
    const float Farthest = 1e6f;

    /// <summary>
    /// A point or a speed that the simulation can work with. What was divided by nothing somewhere in a game is none, and a single
    /// such number would spoil the simulation for every body.
    /// </summary>
    public static bool IsPossible(Vector3 value) => value.LengthSquared() < Farthest * Farthest;

    /// <summary>How far along the segment, 0 to 1, the nearest point lies.</summary>
    public static float Along(Vector3 point, Vector3 a, Vector3 b)
    {
        var way = b - a;
        var square = way.LengthSquared();
        return square < Tiny ? 0 : Math.Clamp(Vector3.Dot(point - a, way) / square, 0, 1);
    }

    public static Vector3 OnSegment(Vector3 point, Vector3 a, Vector3 b) => a + (b - a) * Along(point, a, b);

    public static Vector3 OnTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, ap = point - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return a;

        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;

        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));

        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;

        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));

        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));

        var whole = va + vb + vc;
        return a + ab * (vb / whole) + ac * (vc / whole);
    }

    /// <summary>The nearest points of two segments; returns the square of their distance.</summary>
    public static float BetweenSegments(Vector3 a, Vector3 b, Vector3 c, Vector3 d, out Vector3 onFirst, out Vector3 onSecond)
    {
        Vector3 u = b - a, v = d - c, w = a - c;
        float uu = u.LengthSquared(), vv = v.LengthSquared();
        if (vv < Tiny)
        {
            onSecond = c;
            onFirst = OnSegment(c, a, b);
            return Vector3.DistanceSquared(onFirst, onSecond);
        }
        float uv = Vector3.Dot(u, v), uw = Vector3.Dot(u, w), vw = Vector3.Dot(v, w);
        var cross = uu * vv - uv * uv;
        var s = uu < Tiny || cross < Tiny * uu * vv ? 0 : Math.Clamp((uv * vw - uw * vv) / cross, 0, 1);
        var t = (uv * s + vw) / vv;
        if (t is < 0 or > 1)
        {
            t = Math.Clamp(t, 0, 1);
            s = uu < Tiny ? 0 : Math.Clamp((uv * t - uw) / uu, 0, 1);
        }
        onFirst = a + u * s;
        onSecond = c + v * t;
        return Vector3.DistanceSquared(onFirst, onSecond);
    }

    /// <summary>The nearest points of a segment and a triangle; returns the square of their distance, 0 when they cross.</summary>
    public static float BetweenSegmentAndTriangle(Vector3 from, Vector3 to, in Triangle triangle,
        out Vector3 onSegment, out Vector3 onTriangle)
    {
        var (a, b, c) = (triangle.A, triangle.B, triangle.C);
        onSegment = from;
        onTriangle = OnTriangle(from, a, b, c);
        var best = Vector3.DistanceSquared(onSegment, onTriangle);
        if (from == to) return best;

        float above = Vector3.Dot(triangle.Normal, from - a), below = Vector3.Dot(triangle.Normal, to - a);
        if (above * below < 0)
        {
            var crossing = from + (to - from) * (above / (above - below));
            var nearest = OnTriangle(crossing, a, b, c);
            if (Vector3.DistanceSquared(crossing, nearest) < 1e-10f)
            {
                onSegment = onTriangle = crossing;
                return 0;
            }
        }
        var onEnd = OnTriangle(to, a, b, c);
        Take(Vector3.DistanceSquared(to, onEnd), to, onEnd, ref best, ref onSegment, ref onTriangle);
        Take(BetweenSegments(from, to, a, b, out var p, out var q), p, q, ref best, ref onSegment, ref onTriangle);
        Take(BetweenSegments(from, to, b, c, out p, out q), p, q, ref best, ref onSegment, ref onTriangle);
        Take(BetweenSegments(from, to, c, a, out p, out q), p, q, ref best, ref onSegment, ref onTriangle);
        return best;

        static void Take(float distance, Vector3 p, Vector3 q, ref float best, ref Vector3 onSegment, ref Vector3 onTriangle)
        {
            if (distance >= best) return;
            (best, onSegment, onTriangle) = (distance, p, q);
        }
    }

    /// <summary>The first point of a ray, with a direction of length 1, on a capsule that it starts outside of.</summary>
    public static bool RayMeetsCapsule(Vector3 from, Vector3 direction, Vector3 a, Vector3 b, float radius,
        out float distance, out Vector3 normal)
    {
        normal = default;
        distance = float.MaxValue;
        var axis = b - a;
        var square = axis.LengthSquared();
        if (Vector3.DistanceSquared(from, OnSegment(from, a, b)) < radius * radius) return false;

        if (square > Tiny)
        {
            // What stands across the axis decides where the ray meets the side.
            var start = from - a;
            var across = direction - axis * (Vector3.Dot(direction, axis) / square);
            var startAcross = start - axis * (Vector3.Dot(start, axis) / square);
            if (Solve(across.LengthSquared(), Vector3.Dot(startAcross, across), startAcross.LengthSquared() - radius * radius, out var side))
            {
                var along = Vector3.Dot(start + direction * side, axis) / square;
                if (along is >= 0 and <= 1) distance = side;
            }
        }
        Cap(a, ref distance);
        Cap(b, ref distance);
        if (distance == float.MaxValue) return false;
        var point = from + direction * distance;
        normal = Vector3.Normalize(point - OnSegment(point, a, b));
        return true;

        void Cap(Vector3 centre, ref float distance)
        {
            var start = from - centre;
            if (Solve(1, Vector3.Dot(start, direction), start.LengthSquared() - radius * radius, out var cap))
                distance = Math.Min(distance, cap);
        }

        static bool Solve(float a, float halfB, float c, out float first)
        {
            first = 0;
            var root = halfB * halfB - a * c;
            if (a < Tiny || root < 0) return false;
            first = (-halfB - MathF.Sqrt(root)) / a;
            return first >= 0;
        }
    }

    /// <summary>1 / direction without infinities, which would meet a box's side as 0 times infinity.</summary>
    public static Vector3 Inverse(Vector3 direction)
    {
        const float least = 1e-20f;
        return new Vector3(One(direction.X), One(direction.Y), One(direction.Z));

        static float One(float value) => MathF.Abs(value) < least ? 1 / least : 1 / value;
    }

    /// <summary>Where a ray enters a box, 0 if it starts inside; the largest number if it doesn't before the limit.</summary>
    public static float Entry(Vector3 min, Vector3 max, Vector3 from, Vector3 inverse, float limit)
    {
        Vector3 a = (min - from) * inverse, b = (max - from) * inverse;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        var entry = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
        var exit = MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, limit));
        return entry <= exit ? entry : float.MaxValue;
    }

    /// <summary>
    /// The first point of a ray on a box around the origin that it starts outside of. The distance counts in lengths of the
    /// direction.
    /// </summary>
    public static bool RayMeetsBox(Vector3 from, Vector3 direction, Vector3 half, out float distance, out Vector3 normal)
    {
        normal = default;
        distance = 0;
        var leaving = float.MaxValue;
        var entered = false;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(direction[axis]) < Tiny)
            {
                if (MathF.Abs(from[axis]) > half[axis]) return false;
                continue;
            }
            var side = direction[axis] > 0 ? -1 : 1;
            var near = (side * half[axis] - from[axis]) / direction[axis];
            var far = (-side * half[axis] - from[axis]) / direction[axis];
            if (near >= distance)
            {
                (distance, entered) = (near, true);
                normal = default;
                normal[axis] = side;
            }
            leaving = Math.Min(leaving, far);
        }
        return entered && distance <= leaving;
    }

    /// <summary>
    /// Where a ray crosses the front of a triangle; from behind it goes through. The distance counts in lengths of the direction.
    /// </summary>
    public static bool RayMeetsTriangle(Vector3 from, Vector3 direction, Triangle triangle, out float distance)
    {
        distance = 0;
        var facing = -Vector3.Dot(direction, triangle.Normal);
        if (facing <= 0) return false;
        distance = Vector3.Dot(from - triangle.A, triangle.Normal) / facing;
        if (distance < 0) return false;
        var point = from + direction * distance;
        return Inside(triangle.A, triangle.B) && Inside(triangle.B, triangle.C) && Inside(triangle.C, triangle.A);

        // A whisker of tolerance lets no ray slip through the seam between two triangles.
        bool Inside(Vector3 a, Vector3 b)
        {
            var tolerance = 1e-5f * (1 + Vector3.DistanceSquared(a, b));
            return Vector3.Dot(Vector3.Cross(b - a, point - a), triangle.Normal) >= -tolerance;
        }
    }
}
