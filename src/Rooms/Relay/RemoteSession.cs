using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>A client at the other end of a socket. What it is told is gathered and goes out once a turn of the relay.</summary>
sealed class RemoteSession(LiteNetPeer peer, SignIn signIn, string version, Talk talk) : Session(signIn.Id, version)
{
    /// <summary>Packets that a client may leave unconfirmed before it counts as gone.</summary>
    const int LongestQueue = 20_000;

    /// <summary>Bytes that go out together, and the most that one frame may have: the transport cuts up about a megabyte.</summary>
    const int FullMessage = 1 << 18, LongestFrame = 900_000;

    /// <summary>Bytes that one client is told in one turn, far more than a newcomer to a full room hears: short questions have long answers.</summary>
    const int MostInTurn = 8 << 20;

    readonly PacketWriter reliable = new();
    readonly LoosePacket loose = new(peer);

    int toldInTurn;

    /// <summary>Counts what the client says: nobody may say just as much as he likes.</summary>
    public void Count(ReadOnlySpan<byte> frame, long now) => talk.Count(frame, now);

    public override bool MayEnter(bool returns, long now) => talk.MayEnter(returns, now);

    /// <summary>The link has ended: whatever is still heard from this client does not count.</summary>
    public bool Ended { get; private set; }

    /// <summary>Milliseconds since the last sign of life.</summary>
    public float Silence => peer.TimeSinceLastPacket;

    public override void Send(ReadOnlySpan<byte> frame)
    {
        if (Ended) return;
        if (frame.Length > LongestFrame) throw new BadPacketException($"asked for {frame.Length} bytes at once");
        if (reliable.Length + frame.Length > FullMessage) SendReliable();
        Frames.Add(reliable, frame);
        toldInTurn += frame.Length;
        if (toldInTurn > MostInTurn) End(LossCause.Timeout);
    }

    public override void SendLoose(ReadOnlySpan<byte> frame) => loose.Add(frame);

    public void Flush()
    {
        if (Ended) return;
        toldInTurn = 0;
        SendReliable();
        loose.Flush();
        if (peer.GetPacketsCountInReliableQueue(true) > LongestQueue) End(LossCause.Timeout);
    }

    void SendReliable()
    {
        if (reliable.Length > 0) peer.Send(reliable.Written, DeliveryMethod.ReliableOrdered);
        reliable.Clear();
    }

    /// <summary>The cause travels with the end itself: what is still queued then is lost.</summary>
    public override void End(LossCause cause)
    {
        Ended = true;
        peer.Disconnect(BitConverter.GetBytes((int)cause));
    }
}
