namespace Vantor.Game;

/// <summary>What the player gets when all social missions are done.</summary>
public sealed class SocialQuest
{
    public string money = "", gold = "";

    /// <summary>Numbers of game items, and how many of each.</summary>
    public KeyValuePair<int, int>[] bonus = [];
}
