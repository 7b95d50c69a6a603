using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Engine;

/// <summary>128 bits that stand for a version of some data; written as 32 hexadecimal digits.</summary>
public readonly record struct Hash128(UInt128 Value)
{
    public static Hash128 Of(ReadOnlySpan<byte> data) => new(System.Buffers.Binary.BinaryPrimitives.ReadUInt128BigEndian(MD5.HashData(data)));
    public static Hash128 Of(string text) => Of(Encoding.UTF8.GetBytes(text));

    /// <summary>Text that is no such number counts as 0.</summary>
    public static Hash128 Parse(string? text) =>
        new(UInt128.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value) ? value : 0);

    public override string ToString() => Value.ToString("x32");
}
