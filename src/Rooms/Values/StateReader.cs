using System.Numerics;

namespace Vantor.Rooms;

/// <summary>Reads a stream's record with the types it was written with; a value of another type ends the reading.</summary>
public sealed class StateReader
{
    ArraySegment<byte> record, part;

    internal StateReader(ArraySegment<byte> record) => this.record = record;

    /// <summary>Whether the present component wrote more than was read so far.</summary>
    public bool HasMore => part.Count > 0;

    /// <summary>Goes on to what the next component wrote; false when there is none.</summary>
    public bool NextPart()
    {
        if (record.Count == 0) return false;
        var reader = new PacketReader(record);
        var length = reader.Take(reader.Short()).Length;
        part = record.Slice(2, length);
        record = record[reader.Position..];
        return true;
    }

    public byte ReadByte()
    {
        var reader = Open(ValueTag.Byte);
        return Close(reader.Byte(), reader);
    }

    public short ReadShort()
    {
        var reader = Open(ValueTag.Short);
        return Close((short)reader.Short(), reader);
    }

    public int ReadInt()
    {
        var reader = Open(ValueTag.Int);
        return Close(reader.Int(), reader);
    }

    public long ReadLong()
    {
        var reader = Open(ValueTag.Long);
        return Close(reader.Long(), reader);
    }

    public float ReadFloat()
    {
        var reader = Open(ValueTag.Float);
        return Close(reader.Float(), reader);
    }

    public Vector3 ReadVector()
    {
        var reader = Open(ValueTag.Vector);
        return Close(reader.Vector(), reader);
    }

    public Quaternion ReadQuaternion()
    {
        var reader = Open(ValueTag.Quaternion);
        return Close(reader.Quaternion(), reader);
    }

    PacketReader Open(ValueTag expected)
    {
        var reader = new PacketReader(part);
        var tag = (ValueTag)reader.Byte();
        return tag == expected ? reader : throw new BadPacketException($"the stream holds a {tag} where a {expected} is read");
    }

    /// <summary>Moves on behind the value that the reader has just taken.</summary>
    T Close<T>(T value, PacketReader reader)
    {
        part = part[reader.Position..];
        return value;
    }
}
