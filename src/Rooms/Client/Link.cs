namespace Vantor.Rooms;

/// <summary>A client's way to its rooms: through a socket to a relay, or to a server of its own in the same process.</summary>
abstract class Link(RoomClient client)
{
    protected RoomClient Client => client;

    /// <summary>The clock of the other end in ms.</summary>
    public abstract double Time { get; }
    public virtual int Ping => 0;
    public int PlayersOnline { get; protected set; }

    public abstract void Send(ReadOnlySpan<byte> frame);
    public abstract void SendLoose(ReadOnlySpan<byte> frame);

    /// <summary>Hands what has arrived to the client.</summary>
    public abstract void Receive();
    public abstract void Flush();
    public abstract void Close(byte farewell);
}
