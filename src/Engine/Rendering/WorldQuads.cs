using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Gathers the quads that follow each other with one material and draws them in one call.</summary>
sealed unsafe class WorldQuads
{
    const int Most = 8192;               // an index has 16 bits, a quad four corners

    [StructLayout(LayoutKind.Sequential)]
    public struct Corner
    {
        public Vector3 Point;
        public Vector2 Place;
        public Color32 Paint;
    }

    public static readonly Material Plain = new(MaterialKind.Transparent) { Name = "plain" };

    readonly Corner[] corners = new Corner[Most * 4];
    uint array, buffer;
    int count, drawn;                    // corners written in this picture, and those of them on the screen

    public bool Waiting => count > drawn;

    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Rect part, Color32 paint) => Add(a, b, c, d, part, paint, paint);

    /// <summary>Corners run around the quad from the lower left of the picture; its right side may have another colour.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Rect part, Color32 start, Color32 end)
    {
        if (count == corners.Length)
        {
            Draw();
            count = drawn = 0;
        }
        corners[count++] = new Corner { Point = a, Place = new Vector2(part.X, part.Y), Paint = start };
        corners[count++] = new Corner { Point = b, Place = new Vector2(part.Right, part.Y), Paint = end };
        corners[count++] = new Corner { Point = c, Place = new Vector2(part.Right, part.Top), Paint = end };
        corners[count++] = new Corner { Point = d, Place = new Vector2(part.X, part.Top), Paint = start };
    }

    /// <summary>A quad around a point in the plane of two directions.</summary>
    public void AddFlat(Vector3 centre, Vector3 right, Vector3 up, Rect part, Color32 paint) =>
        Add(centre - right - up, centre + right - up, centre + right + up, centre - right + up, part, paint);

    /// <summary>A part of the window, 0 to 1 from the lower left, for shaders that take its places from -1 to 1.</summary>
    public void AddWindow(Rect part)
    {
        float left = part.X * 2 - 1, bottom = part.Y * 2 - 1, right = part.Right * 2 - 1, top = part.Top * 2 - 1;
        Add(new(left, bottom, 0), new(right, bottom, 0), new(right, top, 0), new(left, top, 0), Rect.Unit, new Color32(255, 255, 255));
    }

    public void Begin() => count = drawn = 0;

    /// <summary>Draws what has come since the last call; material and shader are set by the caller.</summary>
    public void Draw()
    {
        if (!Waiting) return;
        if (array == 0) Prepare();
        fixed (Corner* data = &corners[drawn]) Rlgl.UpdateVertexBuffer(buffer, data, (count - drawn) * sizeof(Corner), drawn * sizeof(Corner));
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(drawn / 4 * 6, (count - drawn) / 4 * 6, null);
        drawn = count;
    }

    void Prepare()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, corners.Length * sizeof(Corner), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(Corner), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(Corner), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Corner), 20);
        for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
        var indexes = QuadIndexes.For(Most);
        fixed (ushort* data = indexes) Rlgl.LoadVertexBufferElement(data, indexes.Length * sizeof(ushort), false);
    }
}
