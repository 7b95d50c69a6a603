using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A colour as vertices and pixels store it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255);
