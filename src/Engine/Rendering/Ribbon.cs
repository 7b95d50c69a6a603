using System.Numerics;

namespace Vantor.Engine;

/// <summary>One piece of a band that faces the eye: what lines and trails are made of.</summary>
static class Ribbon
{
    public static void Add(WorldQuads quads, in View view, Vector3 from, Vector3 to, float fromWidth, float toWidth,
        Color fromColor, Color toColor, Rect part)
    {
        var side = Vector3.Cross(to - from, (from + to) / 2 - view.Eye);
        if (side.LengthSquared() < 1e-12f) return;
        side = Vector3.Normalize(side) / 2;
        // The picture runs along the band: its left edge lies across the beginning.
        quads.Add(from - side * fromWidth, to - side * toWidth, to + side * toWidth, from + side * fromWidth,
            part, fromColor, toColor);
    }
}
