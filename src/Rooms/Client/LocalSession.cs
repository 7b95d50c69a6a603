namespace Vantor.Rooms;

/// <summary>The only player of an offline room, as its server sees him.</summary>
sealed class LocalSession(RoomClient client) : Session("", "")
{
    public override void Send(ReadOnlySpan<byte> frame) => client.Arrive(frame.ToArray());
    public override void SendLoose(ReadOnlySpan<byte> frame) => Send(frame);
    public override void End(LossCause cause) { }
}
