using System.Runtime.InteropServices;

namespace Vantor.Engine.Ui;

/// <summary>A corner as the graphics card reads it: pixels, a place in the texture and a colour.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Vertex(float x, float y, float u, float v, Color32 color)
{
    public float X = x, Y = y, U = u, V = v;
    public Color32 Color = color;
}
