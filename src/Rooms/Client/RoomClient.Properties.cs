namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    /// <summary>Takes a write on its way; false when it cannot travel, and then it must not count here either.</summary>
    internal bool Carry(PropertyOwner owner, PropertyTable changes, out bool sent)
    {
        sent = false;
        if (owner != Room && owner != LocalPlayer)
        {
            Log("Room: only the own player's and the present room's properties can be written.");
            return false;
        }
        var ofRoom = owner == Room;
        if (!Write("a write to properties", ofRoom ? Frame.RoomProperties : Frame.PlayerProperties, packet => packet.Table(changes))) return false;
        sent = InRoom;
        if (sent) link?.Send(frame.Written);
        else foreach (var (key, value) in changes) lateProperties[key] = value;
        return true;
    }

    internal void SetRoomState(bool visible, bool open, string[] reserved)
    {
        if (Outside("changing the room")) return;
        Room?.SetState(visible, open, reserved);
        Send("the room's state", Frame.RoomState, packet => packet.Bool(visible).Bool(open).Texts(reserved));
    }

    void HearRoomProperties(Room room, ref PacketReader content)
    {
        var ownWrite = content.Int() == LocalPlayer.ActorNumber;
        var changes = content.Table();
        room.Arrived(changes, ownWrite);
        Tell(Notice.RoomProperties, changes);
    }

    void HearPlayerProperties(ref PacketReader content)
    {
        if (PlayerByActor(content.Int()) is not { } player) return;
        var changes = content.Table();
        player.Arrived(changes, player == LocalPlayer);
        Tell(Notice.PlayerProperties, new PlayerChange(player, changes));
    }
}
