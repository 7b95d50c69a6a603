namespace Vantor.Rooms;

/// <summary>Many frames travel in one packet, each behind its length.</summary>
static class Frames
{
    const int Escape = ushort.MaxValue;          // the real length follows

    public static void Add(PacketWriter packet, ReadOnlySpan<byte> frame)
    {
        if (frame.Length < Escape) packet.Short(frame.Length);
        else packet.Short(Escape).Int(frame.Length);
        packet.Raw(frame);
    }

    public static ReadOnlySpan<byte> Next(ref PacketReader packet)
    {
        int length = packet.Short();
        return packet.Take(length == Escape ? packet.Int() : length);
    }
}
