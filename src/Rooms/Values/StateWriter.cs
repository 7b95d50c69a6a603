using System.Numerics;

namespace Vantor.Rooms;

/// <summary>One record of an object's stream: a stretch for each observed component, in their fixed order.</summary>
public sealed class StateWriter
{
    readonly PacketWriter record = new();
    readonly PacketWriter stretch = new();

    internal ReadOnlySpan<byte> Record => record.Written;

    public void Clear()
    {
        record.Clear();
        stretch.Clear();
    }

    /// <summary>Ends what one component wrote, so that the next one's reader starts at its own first value.</summary>
    public void EndPart()
    {
        record.Short(stretch.Length).Raw(stretch.Written);
        stretch.Clear();
    }

    public void Write(byte value) => Tag(ValueTag.Byte).Byte(value);
    public void Write(short value) => Tag(ValueTag.Short).Short(value);
    public void Write(int value) => Tag(ValueTag.Int).Int(value);
    public void Write(long value) => Tag(ValueTag.Long).Long(value);
    public void Write(float value) => Tag(ValueTag.Float).Float(value);
    public void Write(Vector3 value) => Tag(ValueTag.Vector).Vector(value);
    public void Write(Quaternion value) => Tag(ValueTag.Quaternion).Quaternion(value);

    PacketWriter Tag(ValueTag tag) => stretch.Byte((int)tag);
}
