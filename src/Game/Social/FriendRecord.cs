using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Another player as lists of people show him.</summary>
public class FriendRecord
{
    /// <summary>His number on the game server.</summary>
    public int id;

    /// <summary>His name on the platform that he came from.</summary>
    public string uid = "";

    public string name = "", avatarUrl = "";

    /// <summary>His picture, once it has arrived.</summary>
    public Texture? tx;

    /// <summary>1 is a confirmed friend.</summary>
    public int friendType;

    public bool online;

    /// <summary>In a room now.</summary>
    public bool play;
}
