namespace Vantor.Rooms.Tests;

/// <summary>A session without a socket: what it is sent goes to a client, if there is one.</summary>
sealed class Listener(string userId, RoomClient? client = null) : Session(userId, "1")
{
    public LossCause? Ended { get; private set; }

    public override void Send(ReadOnlySpan<byte> frame) => client?.Arrive(frame.ToArray());
    public override void SendLoose(ReadOnlySpan<byte> frame) => Send(frame);
    public override void End(LossCause cause) => Ended = cause;
}
