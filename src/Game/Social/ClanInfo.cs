namespace Vantor.Game;

/// <summary>A clan. Each has one record, which everybody shares.</summary>
public sealed class ClanInfo
{
    public int id;
    public string name = "", shortName = "";
    public int players, frags, kills, wins, loses, rating;

    /// <summary>The player who founded it.</summary>
    public int owner;

    /// <summary>The address of its group.</summary>
    public string home = "";

    /// <summary>0 asks the owner first, 1 lets everybody in.</summary>
    public int clanType;
}
