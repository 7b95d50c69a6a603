namespace Vantor.Rooms;

/// <summary>One room in the lobby's list.</summary>
public sealed record RoomInfo(string Name, int Players, int MaxPlayers, bool Open, PropertyTable Properties);
