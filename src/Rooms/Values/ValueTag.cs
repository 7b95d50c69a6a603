namespace Vantor.Rooms;

/// <summary>Stands before each value on the wire, so that it arrives with its exact type.</summary>
enum ValueTag : byte
{
    None, False, True, Byte, Short, Int, Long, Float, Double, Text,
    Bytes, Ints, Values, Vector, Vectors, Quaternion, Table,
    PackedPosition = (byte)'i',
}
