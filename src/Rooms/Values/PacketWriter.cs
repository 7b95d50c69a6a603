using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Vantor.Rooms;

/// <summary>Writes numbers, texts and typed values into a buffer that grows and is used again.</summary>
sealed class PacketWriter
{
    /// <summary>Longest frame; the receiver refuses longer ones, so the sender does first.</summary>
    public const int Longest = 60_000;

    /// <summary>Tables and arrays within each other.</summary>
    public const int Deepest = 8;

    byte[] buffer = new byte[256];

    public int Length { get; private set; }
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, Length);

    public void Clear() => Length = 0;

    /// <summary>Goes back to an earlier length, after a value that turned out not to fit.</summary>
    public void Cut(int length) => Length = length;

    Span<byte> Take(int count)
    {
        if (Length + count > buffer.Length) Array.Resize(ref buffer, Math.Max(buffer.Length * 2, Length + count));
        Length += count;
        return buffer.AsSpan(Length - count, count);
    }

    public PacketWriter Byte(int value)
    {
        Take(1)[0] = (byte)value;
        return this;
    }

    public PacketWriter Bool(bool value) => Byte(value ? 1 : 0);

    public PacketWriter Short(int value)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(Take(2), (ushort)value);
        return this;
    }

    public PacketWriter Int(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);
        return this;
    }

    public PacketWriter Long(long value)
    {
        BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);
        return this;
    }

    public PacketWriter Float(float value)
    {
        if (!float.IsFinite(value)) throw new UnfitValueException($"{value} is no number to send");
        BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);
        return this;
    }

    public PacketWriter Double(double value)
    {
        if (!double.IsFinite(value)) throw new UnfitValueException($"{value} is no number to send");
        BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);
        return this;
    }

    public PacketWriter Vector(Vector3 value) => Float(value.X).Float(value.Y).Float(value.Z);

    public PacketWriter Quaternion(Quaternion value) => Float(value.X).Float(value.Y).Float(value.Z).Float(value.W);

    public PacketWriter Text(string value)
    {
        var count = Encoding.UTF8.GetByteCount(value);
        Count(count);
        Encoding.UTF8.GetBytes(value, Take(count));
        return this;
    }

    public PacketWriter Texts(IReadOnlyCollection<string> values)
    {
        Count(values.Count);
        foreach (var value in values) Text(value);
        return this;
    }

    public PacketWriter Raw(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(Take(bytes.Length));
        return this;
    }

    public PacketWriter Count(int count) =>
        count <= Longest ? Short(count) : throw new UnfitValueException($"a length of {count} is too much to send");

    public PacketWriter Table(IReadOnlyCollection<KeyValuePair<string, object?>> entries, int depth = 0)
    {
        Count(entries.Count);
        foreach (var (key, value) in entries) Text(key).Value(value, depth);
        return this;
    }

    PacketWriter Tag(ValueTag tag) => Byte((int)tag);

    public PacketWriter Values(object?[] values, int depth = 0)
    {
        Count(values.Length);
        foreach (var value in values) Value(value, depth);
        return this;
    }

    public PacketWriter Value(object? value, int depth = 0)
    {
        if (depth > Deepest) throw new UnfitValueException("tables within tables go too deep to send");
        return value switch
        {
            null => Tag(ValueTag.None),
            bool flag => Tag(flag ? ValueTag.True : ValueTag.False),
            byte number => Tag(ValueTag.Byte).Byte(number),
            short number => Tag(ValueTag.Short).Short(number),
            int number => Tag(ValueTag.Int).Int(number),
            long number => Tag(ValueTag.Long).Long(number),
            float number => Tag(ValueTag.Float).Float(number),
            double number => Tag(ValueTag.Double).Double(number),
            string text => Tag(ValueTag.Text).Text(text),
            Vector3 vector => Tag(ValueTag.Vector).Vector(vector),
            Quaternion quaternion => Tag(ValueTag.Quaternion).Quaternion(quaternion),
            Vector3i packed => Packed(packed),
            // Arrays of signed and unsigned numbers match each other's patterns, so the exact type decides.
            Array array => ArrayValue(array, depth),
            PropertyTable table => Tag(ValueTag.Table).Table(table, depth + 1),
            _ => throw new UnfitValueException($"a {value.GetType().Name} cannot be sent"),
        };
    }

    PacketWriter Packed(Vector3i value)
    {
        Tag(ValueTag.PackedPosition);
        value.Write(Take(Vector3i.Size));
        return this;
    }

    PacketWriter ArrayValue(Array array, int depth)
    {
        if (array.GetType() == typeof(byte[])) return Tag(ValueTag.Bytes).Count(array.Length).Raw((byte[])array);
        if (array.GetType() == typeof(object[])) return Tag(ValueTag.Values).Values((object?[])array, depth + 1);
        if (array.GetType() == typeof(int[]))
        {
            Tag(ValueTag.Ints).Count(array.Length);
            foreach (var number in (int[])array) Int(number);
            return this;
        }
        if (array.GetType() != typeof(Vector3[])) throw new UnfitValueException($"a {array.GetType().Name} cannot be sent");
        Tag(ValueTag.Vectors).Count(array.Length);
        foreach (var vector in (Vector3[])array) Vector(vector);
        return this;
    }
}
