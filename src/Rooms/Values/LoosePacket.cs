using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>Gathers frames that may be lost into packets that no network cuts up.</summary>
sealed class LoosePacket(LiteNetPeer peer)
{
    const int Largest = 1000, Overhead = 2;

    public const int LongestFrame = Largest - Overhead;

    readonly PacketWriter packet = new();

    public void Add(ReadOnlySpan<byte> frame)
    {
        if (packet.Length + frame.Length + Overhead > Largest) Flush();
        Frames.Add(packet, frame);
    }

    public void Flush()
    {
        if (packet.Length == 0) return;
        peer.Send(packet.Written, DeliveryMethod.Unreliable);
        packet.Clear();
    }
}
