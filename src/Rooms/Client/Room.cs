namespace Vantor.Rooms;

/// <summary>The room that the client is in.</summary>
public sealed class Room : PropertyOwner
{
    readonly RoomClient client;
    bool visible, open;
    string[] reserved = [];

    internal Room(RoomClient client) => Client = this.client = client;

    public required string Name { get; init; }
    public required int MaxPlayers { get; init; }
    public required int PlayerTimeToLive { get; init; }

    /// <summary>Shown in the lobby's list. The master decides this and the two below; others who write them get the valid value back.</summary>
    public bool Visible
    {
        get => visible;
        set
        {
            if (client.Change(this, Frame.RoomVisible, packet => packet.Bool(value))) visible = value;
        }
    }

    public bool Open
    {
        get => open;
        set
        {
            if (client.Change(this, Frame.RoomOpen, packet => packet.Bool(value))) open = value;
        }
    }

    /// <summary>User ids that a seat is still kept for, as long as the player who reserved them is in the room.</summary>
    public string[] Reserved
    {
        get => reserved;
        set
        {
            if (client.Change(this, Frame.RoomReserved, packet => packet.Texts(value))) reserved = value;
        }
    }

    internal void Hear(Frame change, ref PacketReader content)
    {
        switch (change)
        {
            case Frame.RoomVisible: visible = content.Bool(); break;
            case Frame.RoomOpen: open = content.Bool(); break;
            case Frame.RoomReserved: reserved = content.Texts(); break;
        }
    }
}
