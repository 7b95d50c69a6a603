namespace Vantor.Rooms;

/// <summary>The room that the client is in.</summary>
public sealed class Room : PropertyOwner
{
    bool visible, open;
    string[] reserved = [];

    public required string Name { get; init; }
    public required int MaxPlayers { get; init; }
    public required int PlayerTimeToLive { get; init; }

    /// <summary>Shown in the lobby's list. Any client may change it.</summary>
    public bool Visible
    {
        get => visible;
        set => Client!.SetRoomState(value, open, reserved);
    }

    public bool Open
    {
        get => open;
        set => Client!.SetRoomState(visible, value, reserved);
    }

    /// <summary>User ids that a seat is still kept for.</summary>
    public string[] Reserved
    {
        get => reserved;
        set => Client!.SetRoomState(visible, open, value);
    }

    internal void SetState(bool visible, bool open, string[] reserved) => (this.visible, this.open, this.reserved) = (visible, open, reserved);
}
