namespace Vantor.Rooms;

/// <summary>Where a relay stands. The game server is told the number, and its mask of enabled regions has a bit for each.</summary>
public enum Region { eu, us, asia, jp, none, au, usw, sa, cae, kr, @in, ru, rue }
