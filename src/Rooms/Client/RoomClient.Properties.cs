namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    /// <summary>Takes a write on its way; false when it cannot travel, and then it must not count here either.</summary>
    internal bool Carry(PropertyOwner owner, PropertyTable changes)
    {
        if (owner != Room && owner != LocalPlayer)
        {
            Log("Room: only the own player's and the present room's properties can be written.");
            return false;
        }
        var kind = owner == Room ? Frame.RoomProperties : Frame.PlayerProperties;
        if (!Write("a write to properties", kind, packet => packet.Table(changes))) return false;
        if (InRoom)
        {
            link?.Send(frame.Written);
            owner.AwaitReturn(changes);
            return true;
        }
        foreach (var (key, value) in changes) lateProperties[key] = value;
        return true;
    }

    /// <summary>Tells what the room is like from now on; false when it cannot be told, or for a room that the client has left.</summary>
    internal bool Change(Room room, Frame what, Action<PacketWriter> write)
    {
        if (Outside("changing the room")) return false;
        if (room == Room) return Send("a change of the room", what, write);
        Log($"Room: \"{room.Name}\" is not the present room.");
        return false;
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
