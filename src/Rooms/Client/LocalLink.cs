namespace Vantor.Rooms;

/// <summary>The rooms of an offline client: the relay's own, without a socket. Answers come in the next frame.</summary>
sealed class LocalLink : Link
{
    readonly RoomServer server = new();
    readonly LocalSession session;
    readonly Func<double> clock;
    readonly double started;

    public LocalLink(RoomClient client, Func<double> clock) : base(client)
    {
        this.clock = clock;
        started = clock();
        session = new LocalSession(client);
        server.Enter(session);
    }

    public override double Time => (clock() - started) * 1000;

    public override void Send(ReadOnlySpan<byte> frame)
    {
        server.Advance((long)Time);
        try { server.Receive(session, frame); }
        catch (BadPacketException e) { Client.Log($"Room: not done: {e.Message}"); }
    }

    public override void SendLoose(ReadOnlySpan<byte> frame) { }     // nobody else is there to see it
    public override void Receive() { }
    public override void Flush() { }
    public override void Close(byte farewell) { }
}
