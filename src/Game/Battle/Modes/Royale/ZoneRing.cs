using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A flat ring from a fixed outer circle to the edge of the zone, and a bright line along that edge.</summary>
sealed class ZoneRing
{
    const int Segments = 72, Circles = 4;

    static readonly Color32 burning = BattleZoneMesh.Burning, edge = BattleZoneMesh.Edge.WithAlpha(0.45f);

    readonly Vector3[] vertices = new Vector3[(Segments + 1) * Circles];

    public Mesh Mesh { get; } = new() { Name = "zone" };

    public ZoneRing(float outerRadius)
    {
        var triangles = new List<int>();
        for (var step = 0; step <= Segments; step++)
        {
            vertices[step * Circles] = Way(step) * outerRadius;
            if (step == Segments) break;
            var here = step * Circles;
            foreach (var band in (ReadOnlySpan<int>)[here, here + 2])
                triangles.AddRange([band + 1, band + Circles + 1, band + Circles, band + 1, band + Circles, band]);
        }
        Mesh.Vertices = vertices;
        Mesh.Normals = [.. vertices.Select(static _ => Vector3.UnitY)];
        Mesh.Colors = [.. vertices.Select(static (_, number) => number % Circles < 2 ? burning : edge)];
        Mesh.Triangles = [.. triangles];
    }

    static Vector3 Way(int step)
    {
        var (sine, cosine) = MathF.SinCos(step * 2 * MathF.PI / Segments);
        return new(cosine, 0, sine);
    }

    /// <param name="line">The inner radius of the bright line, as a share of the zone's.</param>
    public void Bend(Vector3 centre, float radius, float line)
    {
        for (var step = 0; step <= Segments; step++)
        {
            var (at, way) = (step * Circles, Way(step));
            vertices[at + 1] = vertices[at + 2] = centre + way * radius;
            vertices[at + 3] = centre + way * radius * line;
        }
        Mesh.Vertices = vertices;
        Mesh.RecalculateBounds();
    }
}
