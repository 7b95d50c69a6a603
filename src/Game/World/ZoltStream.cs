namespace Vantor.Game;

/// <summary>The bytes in which a map item keeps its state; reading or writing beyond the end fails, the buffer never grows.</summary>
public sealed class ZoltStream(byte[]? data = null)
{
    const int DefaultSize = 32;

    readonly byte[] data = data ?? new byte[DefaultSize];
    int pos;

    /// <summary>How many bytes were read or written so far.</summary>
    public int Length => pos;

    public byte ReadByte()
    {
        var value = data[pos];
        pos++;
        return value;
    }

    public void WriteByte(byte value)
    {
        data[pos] = value;
        pos++;
    }

    public ushort ReadShort() => (ushort)(ReadByte() | ReadByte() << 8);

    public void WriteShort(ushort value)
    {
        WriteByte((byte)value);
        WriteByte((byte)(value >> 8));
    }

    public byte[] ToArray() => data[..pos];
}
