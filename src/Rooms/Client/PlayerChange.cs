namespace Vantor.Rooms;

/// <summary>One write to a player's properties: exactly the keys and values written.</summary>
public sealed record PlayerChange(Player Player, PropertyTable Changes);
