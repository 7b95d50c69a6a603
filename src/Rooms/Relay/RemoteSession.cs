using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>A client at the other end of a socket. What it is told is gathered and goes out once a turn of the relay.</summary>
sealed class RemoteSession(LiteNetPeer peer, SignIn signIn, string version) : Session(signIn.Id, version)
{
    /// <summary>Packets that a client may leave unconfirmed before it counts as gone.</summary>
    const int LongestQueue = 20_000;

    /// <summary>Bytes that a client may say at once, and a second from then on: many times what a master with his monsters does.</summary>
    const int Burst = 4 << 20, BytesInSecond = 1 << 19;

    readonly PacketWriter reliable = new();
    readonly LoosePacket loose = new(peer);

    long said, lastSaid;

    /// <summary>All that one says is passed on to many, so nobody may say just as much as he likes.</summary>
    public void Count(int bytes, long now)
    {
        said = Math.Max(0, said - (now - lastSaid) * BytesInSecond / 1000) + bytes;
        lastSaid = now;
        if (said > Burst) throw new BadPacketException("more than anybody has to say");
    }

    /// <summary>Whatever is still heard from him does not count.</summary>
    public bool Ended { get; private set; }

    public override void Send(ReadOnlySpan<byte> frame) => Frames.Add(reliable, frame);

    public override void SendLoose(ReadOnlySpan<byte> frame) => loose.Add(frame);

    public void Flush()
    {
        if (reliable.Length > 0) peer.Send(reliable.Written, DeliveryMethod.ReliableOrdered);
        reliable.Clear();
        loose.Flush();
        if (peer.GetPacketsCountInReliableQueue(true) > LongestQueue) End(LossCause.Timeout);
    }

    /// <summary>The cause travels with the end itself: what is still queued then is lost.</summary>
    public override void End(LossCause cause)
    {
        Ended = true;
        peer.Disconnect(BitConverter.GetBytes((int)cause));
    }
}
