using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Another player as lists of people show him.</summary>
public class FriendRecord
{
    /// <summary>The kinds of <see cref="friendType"/>: he has asked, he is a friend, one of both has ended it, he was asked.</summary>
    public const int Asks = 0, Friend = 1, Rejected = 2, WasAsked = 3;

    /// <summary>His number on the game server.</summary>
    public int id;

    /// <summary>His name on the platform that he came from.</summary>
    public string uid = "";

    public string name = "", avatarUrl = "";

    /// <summary>His picture, once it has arrived.</summary>
    public Texture? tx;

    public int friendType;

    public bool online;

    /// <summary>The player is in a room now.</summary>
    public bool play;
}
