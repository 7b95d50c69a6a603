namespace Vantor.Game;

/// <summary>Players of about the same rating make a league. The last one has no upper end.</summary>
public static class Leagues
{
    public const int Count = 3, RankStep = 200, StepsInLeague = 3;

    /// <summary>Rating points from one league to the next.</summary>
    public const int Width = RankStep * StepsInLeague;
}
