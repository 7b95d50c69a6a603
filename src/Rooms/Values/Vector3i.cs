using System.Numerics;

namespace Vantor.Rooms;

/// <summary>
/// A position in 6 bytes: 8 whole and 8 fraction bits an axis, which covers a world of 255 blocks. What lies outside wraps.
/// </summary>
public readonly record struct Vector3i
{
    internal const int Size = 6;

    const float Steps = 256;

    public readonly ushort x, y, z;

    public Vector3i(Vector3 v) : this(Pack(v.X), Pack(v.Y), Pack(v.Z)) { }

    public Vector3i(ushort x, ushort y, ushort z) => (this.x, this.y, this.z) = (x, y, z);

    public static implicit operator Vector3(Vector3i d) => new(d.x / Steps, d.y / Steps, d.z / Steps);

    /// <summary>The three low bytes, then the three high ones.</summary>
    internal void Write(Span<byte> six)
    {
        (six[0], six[1], six[2]) = ((byte)x, (byte)y, (byte)z);
        (six[3], six[4], six[5]) = ((byte)(x >> 8), (byte)(y >> 8), (byte)(z >> 8));
    }

    internal static Vector3i Read(ReadOnlySpan<byte> six) =>
        new((ushort)(six[3] << 8 | six[0]), (ushort)(six[4] << 8 | six[1]), (ushort)(six[5] << 8 | six[2]));

    static ushort Pack(float component) => (ushort)(long)MathF.Floor(component * Steps);
}
