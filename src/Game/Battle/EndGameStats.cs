namespace Vantor.Game;

/// <summary>What a battle brought the player.</summary>
public struct EndGameStats
{
    public GameType gameType;
    public EndGameType endGameType;
    public int playerExp, deltaExp, playerFrags, deltaFrags, deltaKills, playerMoney1, deltaMoney, playerLevel, newLevel;
    public int[]? bonuses;
    public int win, place, deadTimes, deltaRating, newRating;

    /// <summary>Players and monsters: a battle has one or the other.</summary>
    public readonly int Victims => deltaFrags + deltaKills;

    /// <summary>What a game type adds: a clan war the clan's new rating, and by how much it has changed.</summary>
    public int[]? customProps;
}
