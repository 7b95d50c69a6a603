using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>What one widget draws, four corners a quad: in pixels of its panel, ready to be copied into the picture.</summary>
sealed class Quads
{
    Vertex[] vertices = [];

    public int Count { get; private set; }
    public Vector2 Min { get; private set; }
    public Vector2 Max { get; private set; }

    /// <summary>None for the shared sheet.</summary>
    public Texture? Texture { get; set; }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, Count);

    public void Clear()
    {
        Count = 0;
        Texture = null;
        Min = new Vector2(float.MaxValue);
        Max = new Vector2(float.MinValue);
    }

    public void Add(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (Count + 4 > vertices.Length) Array.Resize(ref vertices, Math.Max(Count + 4, vertices.Length * 2));
        vertices[Count] = a;
        vertices[Count + 1] = b;
        vertices[Count + 2] = c;
        vertices[Count + 3] = d;
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector2(vertices[Count + i].X, vertices[Count + i].Y);
            Min = Vector2.Min(Min, corner);
            Max = Vector2.Max(Max, corner);
        }
        Count += 4;
    }
}
