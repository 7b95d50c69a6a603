namespace Vantor.Rooms;

/// <summary>Whether a user is online, and the room he plays in, if any.</summary>
public sealed record FriendInfo(string UserId, bool Online, string? Room)
{
    public bool InRoom => Room is not null;
}
