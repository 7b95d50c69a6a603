namespace Vantor.Game;

/// <summary>What the player gets when all social missions are done.</summary>
public sealed class SocialQuest
{
    /// <summary>The number of missions, and the money for all of them.</summary>
    public const int Missions = 4, Reward = 2502;

    public string money = "", gold = "";

    /// <summary>Numbers of game items, and how many of each.</summary>
    public KeyValuePair<int, int>[] bonus = [];
}
