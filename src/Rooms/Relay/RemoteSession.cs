using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>A client at the other end of a socket. What it is told is gathered and goes out once a turn of the relay.</summary>
sealed class RemoteSession(LiteNetPeer peer, SignIn signIn, string version) : Session(signIn.Id, version)
{
    /// <summary>Packets that a client may leave unconfirmed before it counts as gone.</summary>
    const int LongestQueue = 20_000;

    readonly PacketWriter reliable = new();
    readonly LoosePacket loose = new(peer);

    public override void Send(ReadOnlySpan<byte> frame) => Frames.Add(reliable, frame);

    public override void SendLoose(ReadOnlySpan<byte> frame) => loose.Add(frame);

    public void Flush()
    {
        loose.Flush();
        if (reliable.Length == 0) return;
        peer.Send(reliable.Written, DeliveryMethod.ReliableOrdered);
        reliable.Clear();
        if (peer.GetPacketsCountInReliableQueue(true) > LongestQueue) End(LossCause.Timeout);
    }

    /// <summary>The cause travels with the end itself: what is still queued then is lost.</summary>
    public override void End(LossCause cause) => peer.Disconnect(BitConverter.GetBytes((int)cause));
}
