using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine.Ui;

/// <summary>Collects the quads of a whole picture, in order, and knows how few draw calls they need.</summary>
sealed partial class Canvas
{
    const int PageQuads = 16384;               // an index has 16 bits
    const int ManyVertices = 4096;             // from this number on, only the visible ones of a widget's vertices are copied

    /// <summary>The visible part in pixels, and the width of its fading edge.</summary>
    internal readonly record struct ClipArea(Vector2 Min, Vector2 Max, Vector2 Soft)
    {
        public static readonly ClipArea None = new(new Vector2(-1e6f), new Vector2(1e6f), Vector2.One);

        public bool Touches(Vector2 min, Vector2 max) => max.X > Min.X && min.X < Max.X && max.Y > Min.Y && min.Y < Max.Y;

        public bool Holds(Vector2 min, Vector2 max)
        {
            var edge = Soft - Vector2.One;
            Vector2 inner = Min + edge, outer = Max - edge;
            return min.X >= inner.X && min.Y >= inner.Y && max.X <= outer.X && max.Y <= outer.Y;
        }

        /// <summary>The part of the area that lies inside a rectangle, with the rectangle's fading edge.</summary>
        public ClipArea Within(Vector2 min, Vector2 max, Vector2 soft) => new(Vector2.Max(Min, min), Vector2.Min(Max, max), soft);
    }

    /// <summary>Quads of one texture, or one camera that draws in between.</summary>
    internal record struct Batch(Texture? Texture, ClipArea Clip, int FirstQuad, int Quads, Camera? Camera = null);

    readonly List<Batch> batches = [];
    Vertex[] vertices = new Vertex[4096];
    int count;
    ClipArea window;

    public IReadOnlyList<Batch> Batches => batches;
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    public void Begin(int width, int height)
    {
        batches.Clear();
        count = 0;
        window = new ClipArea(Vector2.Zero, new Vector2(width, height), Vector2.One);
    }

    /// <summary>Adds what a widget draws, moved by whole pixels.</summary>
    public void Add(Quads quads, Vector2 offset, float alpha, in ClipArea clip)
    {
        if (quads.Count == 0) return;
        Vector2 min = quads.Min + offset, max = quads.Max + offset;
        if (!clip.Touches(min, max) || !window.Touches(min, max)) return;
        var source = quads.Vertices;
        var target = Open(quads.Texture, clip, min, max, source.Length);
        if (source.Length > ManyVertices)
        {
            AddVisible(source, target, offset, alpha, clip);
            return;
        }
        for (var i = 0; i < source.Length; i++)
        {
            ref var vertex = ref target[i];
            vertex = source[i];
            vertex.X += offset.X;
            vertex.Y += offset.Y;
        }
        if (alpha < 1) Fade(target, alpha);
        Close(source.Length);
    }

    void AddVisible(ReadOnlySpan<Vertex> source, Span<Vertex> target, Vector2 offset, float alpha, in ClipArea clip)
    {
        Vector2 min = Vector2.Max(clip.Min, window.Min) - offset, max = Vector2.Min(clip.Max, window.Max) - offset;
        var used = 0;
        for (var i = 0; i < source.Length; i += 4)
        {
            Vertex one = source[i], other = source[i + 2];         // opposite corners
            if (Math.Min(one.X, other.X) > max.X || Math.Max(one.X, other.X) < min.X) continue;
            if (Math.Min(one.Y, other.Y) > max.Y || Math.Max(one.Y, other.Y) < min.Y) continue;
            for (var k = i; k < i + 4; k++)
            {
                ref var vertex = ref target[used++];
                vertex = source[k];
                vertex.X += offset.X;
                vertex.Y += offset.Y;
            }
        }
        if (alpha < 1) Fade(target[..used], alpha);
        Close(used);
    }

    /// <summary>Adds what a widget draws on a panel that is turned, or that grows or shrinks.</summary>
    public void Add(Quads quads, in Matrix3x2 place, float alpha, in ClipArea clip)
    {
        if (quads.Count == 0) return;
        var source = quads.Vertices;
        var target = Open(quads.Texture, clip, new Vector2(float.MinValue), new Vector2(float.MaxValue), source.Length);
        for (var i = 0; i < source.Length; i++)
        {
            ref var vertex = ref target[i];
            vertex = source[i];
            var at = Vector2.Transform(new Vector2(vertex.X, vertex.Y), place);
            (vertex.X, vertex.Y) = (at.X, at.Y);
        }
        if (alpha < 1) Fade(target, alpha);
        Close(source.Length);
    }

    /// <summary>Lets a camera draw into a part of the window, unless something of it is cut off.</summary>
    public void Add(Camera camera, Rect part, in ClipArea clip)
    {
        if (!clip.Holds(new Vector2(part.X, part.Y) * window.Max, new Vector2(part.Right, part.Top) * window.Max)) return;
        camera.Viewport = part;
        batches.Add(new Batch(null, clip, count / 4, 0, camera));
    }

    static void Fade(Span<Vertex> vertices, float alpha)
    {
        var part = (int)MathF.Round(Math.Clamp(alpha, 0, 1) * 256);
        foreach (ref var vertex in vertices) vertex.Color = vertex.Color with { A = (byte)(vertex.Color.A * part >> 8) };
    }

    /// <summary>Goes on with the last batch if its texture is the same and neither clip would cut anything off.</summary>
    Span<Vertex> Open(Texture? texture, in ClipArea clip, Vector2 min, Vector2 max, int length)
    {
        if (count + length > vertices.Length) Array.Resize(ref vertices, Math.Max(count + length, vertices.Length * 2));
        if (batches.Count > 0)
        {
            var last = batches[^1];
            var clipsAlike = last.Clip == clip || last.Clip.Holds(min, max) && clip.Holds(min, max);
            if (last.Camera is null && last.Texture == texture && clipsAlike) return vertices.AsSpan(count, length);
        }
        batches.Add(new Batch(texture, clip, count / 4, 0));
        return vertices.AsSpan(count, length);
    }

    void Close(int used)
    {
        count += used;
        CollectionsMarshal.AsSpan(batches)[^1].Quads += used / 4;
    }
}
