namespace Vantor.Rooms;

/// <summary>Something a client told the room as a whole.</summary>
public sealed record RoomEvent(int Sender, byte Code, object? Content);
