using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>One row of the battle's table: a player or a bot.</summary>
public sealed class PlayerInfo
{
    /// <summary>Human, or a <c>RelayBotPlayer</c>.</summary>
    public required Player pp;

    public string Name = "", UID = "";

    /// <summary>The avatar's online id; -1 without one.</summary>
    public int onlineId = -1;

    public int Frags, Kills, Deaths, Level, rating;

    /// <summary>-1 if it is not known.</summary>
    public int Team = -1;

    /// <summary>The player's number at the game server.</summary>
    public int serverId;

    /// <summary>In a battle royale, the order of the deaths.</summary>
    public int deadTime = 1;

    public PlayerScript? ps;
}
