namespace Vantor.Engine;

/// <summary>
/// A picture as plain data: rows from the bottom upward. The renderer uploads it when it first meets it, and again after a change.
/// </summary>
public sealed class Texture(int width, int height, Color32[] pixels) : IAsset
{
    public string Name { get; set; } = "";
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Call <see cref="Changed"/> after writing into it.</summary>
    public Color32[] Pixels { get; } = pixels.Length == width * height
        ? pixels
        : throw new ArgumentException($"{width} x {height} are not {pixels.Length} pixels.");

    /// <summary>Blurs between pixels instead of keeping them sharp.</summary>
    public bool Smooth { get; set; }

    /// <summary>Repeats beyond its edge instead of stretching the last pixel.</summary>
    public bool Repeat { get; set; }

    /// <summary>Has smaller copies for far away: right for surfaces of the world, wasted on the interface.</summary>
    public bool Shrinks { get; set; }

    internal int Version { get; private set; }

    public void Changed() => Version++;

    /// <summary>Reads a PNG with its four channels exactly as stored; none if the file is unreadable.</summary>
    public static Texture? FromPng(byte[] file) => PngReader.Read(file);

    public byte[] ToPng() => PngWriter.Write(this);
}
