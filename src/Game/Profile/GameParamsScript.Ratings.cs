namespace Vantor.Game;

// A rating below 0 stands for the player's own.
partial class GameParamsScript
{
    const int HighestCareerRating = 1500;

    List<RatingConfigObj.Reward> Ranks => ratingRewardsConf.reward;

    int Own(int rating) => rating < 0 ? playerRating : rating;

    /// <summary>The first rank whose limit is not passed; one beyond the last if all are.</summary>
    public int rankIntForRating(int rating) => Beyond(Ranks.FindIndex(rank => rank.ratingRankLimits >= Own(rating)));

    public int rankIntForRatingHOF(int rating) =>
        Own(rating) <= HighestCareerRating ? rankIntForRating(rating) : Beyond(Ranks.FindIndex(rank => rank.hofRankLimits >= Own(rating)));

    int Beyond(int rank) => rank < 0 ? Ranks.Count : rank;

    /// <summary>The number of a rating's league, which is that of its rank.</summary>
    public int ligaIntForRating(int rating) => rankIntForRating(rating);

    public string rankTextForRating(int rating) => Localize.RankName.ElementAtOrDefault(rankIntForRating(rating)) ?? "";
    public string ligaTextForRating(int rating) => rankTextForRating(rating);

    /// <summary>Counts from 1; a player without a rating is in the first.</summary>
    public int ligaGroupForRating(int rating) =>
        (int)MathF.Ceiling(Math.Clamp(Own(rating), 1, maxRatingTotal) / ((float)rankStep * Leagues.StepsInLeague));

    public RatingType rankGroupForRating(int rating)
    {
        var rank = rankIntForRating(rating);
        return rank == 0 ? RatingType.silver : Ranks[rank - 1].ratingType;
    }

    public int playerRank => rankIntForRating(-1);
    public RatingType playerRankGroup => rankGroupForRating(-1);
    public int ratingRankLimits(int rank) => Ranks[Math.Max(rank, 0)].ratingRankLimits;
    public int ratingRankMax => Ranks.Count - 1;

    /// <summary>The rating up to which career rewards can be taken.</summary>
    public int ratingBonusAvail => Math.Max(Math.Clamp(playerRating, 0, HighestCareerRating), ratingMax);

    /// <summary>Limits for the last ranks, separated by ";".</summary>
    public void ParseRatingConfig(string text) => SetLastRanks(text, static (rank, limit) => rank.ratingRankLimits = limit);

    public void ParseHallOfFame(string text) => SetLastRanks(text, static (rank, limit) => rank.hofRankLimits = limit);

    void SetLastRanks(string text, Action<RatingConfigObj.Reward, int> set)
    {
        var limits = text.Split(';');
        var first = Ranks.Count - limits.Length;
        for (var i = Math.Max(0, -first); i < limits.Length; i++) set(Ranks[first + i], TryConvert.ToInt32(limits[i]));
    }

    /// <summary>1 to draw something as a friend's, 0 as an enemy's.</summary>
    /// <param name="type">The kind of the avatar that it belongs to; -1 for a team's score.</param>
    public int GetNumColor(int team, int type)
    {
        if (Zolt.BCS is not { } battle) return 0;
        return battle.gameMode switch
        {
            GameMode.cooperative => 1,
            GameMode.teams => (battle.ps?.team ?? TeamControllerBase.Blue) == team ? 1 : 0,        // a player who only watches sees each side in its own colour
            _ => type == 0 ? 1 : 0,
        };
    }

    public bool isModeX2(GameType game) => GameRules.Of(game).PaysDouble;
}
