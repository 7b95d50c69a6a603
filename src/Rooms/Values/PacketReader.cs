using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using System.Text.Unicode;

namespace Vantor.Rooms;

/// <summary>
/// Reads what <see cref="PacketWriter"/> wrote. Every length is checked against what is left before anything is made of it.
/// </summary>
ref struct PacketReader(ReadOnlySpan<byte> bytes)
{
    /// <summary>The largest coordinate that is believed, far beyond any world.</summary>
    const float Farthest = 1e6f;

    readonly ReadOnlySpan<byte> bytes = bytes;

    public int Position { get; private set; }
    public readonly int Left => bytes.Length - Position;
    public readonly ReadOnlySpan<byte> Rest => bytes[Position..];

    public ReadOnlySpan<byte> Take(int count)
    {
        if ((uint)count > (uint)Left) throw new BadPacketException($"{count} bytes announced, {Left} left");
        Position += count;
        return bytes.Slice(Position - count, count);
    }

    public byte Byte() => Take(1)[0];
    public bool Bool() => Byte() != 0;
    public ushort Short() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));
    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public long Long() => BinaryPrimitives.ReadInt64LittleEndian(Take(8));

    public float Float()
    {
        var value = BinaryPrimitives.ReadSingleLittleEndian(Take(4));
        return float.IsFinite(value) ? value : throw new BadPacketException("not a finite number");
    }

    public double Double()
    {
        var value = BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
        return double.IsFinite(value) ? value : throw new BadPacketException("not a finite number");
    }

    /// <summary>Held within bounds: the square of a greater length is no number any more, and a game that reckoned on with it would end.</summary>
    public Vector3 Vector() => Vector3.Clamp(new(Float(), Float(), Float()), new(-Farthest), new(Farthest));

    /// <summary>Always a turn: from one without length, or of endless length, nobody could reckon on.</summary>
    public Quaternion Quaternion()
    {
        var turn = new Quaternion(Float(), Float(), Float(), Float());
        return float.IsNormal(turn.LengthSquared()) ? System.Numerics.Quaternion.Normalize(turn) : System.Numerics.Quaternion.Identity;
    }

    public string Text() => Encoding.UTF8.GetString(RawText());

    /// <summary>Only what is written as it was read: broken characters would grow on the way.</summary>
    public ReadOnlySpan<byte> RawText()
    {
        var text = Take(Short());
        return Utf8.IsValid(text) ? text : throw new BadPacketException("broken characters");
    }

    /// <summary>A number of things that take at least so many bytes each.</summary>
    public int Count(int size)
    {
        int count = Short();
        return (long)count * size <= Left ? count : throw new BadPacketException($"{count} things announced in {Left} bytes");
    }

    public string[] Texts()
    {
        var texts = new string[Count(2)];
        for (var i = 0; i < texts.Length; i++) texts[i] = Text();
        return texts;
    }

    public PropertyTable Table(int depth = 0)
    {
        var table = new PropertyTable();
        for (var left = Count(3); left > 0; left--) table[Text()] = Value(depth);
        return table;
    }

    public object?[] Values(int depth = 0)
    {
        var values = new object?[Count(1)];
        for (var i = 0; i < values.Length; i++) values[i] = Value(depth);
        return values;
    }

    public object? Value(int depth = 0)
    {
        if (depth > PacketWriter.Deepest) throw new BadPacketException("tables within tables go too deep");
        var tag = (ValueTag)Byte();
        return tag switch
        {
            ValueTag.None => null,
            ValueTag.False => false,
            ValueTag.True => true,
            ValueTag.Byte => Byte(),
            ValueTag.Short => (short)Short(),
            ValueTag.Int => Int(),
            ValueTag.Long => Long(),
            ValueTag.Float => Float(),
            ValueTag.Double => Double(),
            ValueTag.Text => Text(),
            ValueTag.Bytes => Take(Short()).ToArray(),
            ValueTag.Ints => Ints(),
            ValueTag.Values => Values(depth + 1),
            ValueTag.Vector => Vector(),
            ValueTag.Vectors => Vectors(),
            ValueTag.Quaternion => Quaternion(),
            ValueTag.Table => Table(depth + 1),
            ValueTag.PackedPosition => Vector3i.Read(Take(Vector3i.Size)),
            _ => throw new BadPacketException($"unknown value tag {(byte)tag}"),
        };
    }

    int[] Ints()
    {
        var numbers = new int[Count(4)];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = Int();
        return numbers;
    }

    Vector3[] Vectors()
    {
        var vectors = new Vector3[Count(12)];
        for (var i = 0; i < vectors.Length; i++) vectors[i] = Vector();
        return vectors;
    }

    /// <summary>Steps over a value and checks it as reading it would, without making it: the relay only passes values on.</summary>
    public ReadOnlySpan<byte> RawValue(int depth = 0)
    {
        var start = Position;
        if (depth > PacketWriter.Deepest) throw new BadPacketException("tables within tables go too deep");
        var tag = (ValueTag)Byte();
        switch (tag)
        {
            case ValueTag.None or ValueTag.False or ValueTag.True: break;
            case ValueTag.Byte: Take(1); break;
            case ValueTag.Short: Take(2); break;
            case ValueTag.Int: Take(4); break;
            case ValueTag.Long: Take(8); break;
            case ValueTag.Float: Float(); break;
            case ValueTag.Double: Double(); break;
            case ValueTag.Text: RawText(); break;
            case ValueTag.Bytes: Take(Short()); break;
            case ValueTag.Ints: Take(Count(4) * 4); break;
            case ValueTag.Values: RawValues(depth + 1); break;
            case ValueTag.Vector: Vector(); break;
            case ValueTag.Vectors:
                for (var left = Count(12); left > 0; left--) Vector();
                break;
            case ValueTag.Quaternion: Quaternion(); break;
            case ValueTag.Table: RawTable(depth + 1); break;
            case ValueTag.PackedPosition: Take(Vector3i.Size); break;
            default: throw new BadPacketException($"unknown value tag {(byte)tag}");
        }
        return bytes[start..Position];
    }

    public ReadOnlySpan<byte> RawTable(int depth = 0)
    {
        var start = Position;
        for (var left = Count(3); left > 0; left--)
        {
            RawText();
            RawValue(depth);
        }
        return bytes[start..Position];
    }

    public ReadOnlySpan<byte> RawValues(int depth = 0)
    {
        var start = Position;
        for (var left = Count(1); left > 0; left--) RawValue(depth);
        return bytes[start..Position];
    }
}
