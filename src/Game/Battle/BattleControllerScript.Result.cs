namespace Vantor.Game;

// What a battle brings the local player: experience, money, rating.
partial class BattleControllerScript
{
    EndGameStats CalcGameStats(EndGameType type)
    {
        SumRoundBonuses(type);
        var stats = new EndGameStats
        {
            gameType = gameType, endGameType = type, bonuses = [.. bonusesInRound], place = gameTypeController?.RatingPlace() ?? 0,
        };
        if (Zolt.GPS is not { } profile || Zolt.OH is not { } application) return stats;
        stats.playerExp = profile.playerExp;
        stats.playerFrags = profile.playerFrags;
        stats.playerMoney1 = profile.playerMoney;
        stats.playerLevel = profile.playerLevelIndex;

        var isPrivate = application.tempMap is { privateRoom: true };
        var experience = ps?.points ?? 0;
        if (profile.isVIP) experience += experience * profile.vipBonus / 100;
        stats.newLevel = profile.playerLevelIndex;
        var factor = PayFactor(profile);
        stats.deltaMoney = type == EndGameType.exit ? 0 : factor * Math.Max(0, MoneyFor(experience, profile, application));
        stats.newRating = profile.playerRating;
        if (isPrivate) return stats;
        stats.deltaExp = factor * Math.Max(0, experience);
        stats.newLevel = Math.Max(stats.playerLevel, ObjectsHolderScript.GetLevel(stats.playerExp + stats.deltaExp));
        (stats.deltaFrags, stats.deltaKills, stats.deadTimes) = (ps?.frags ?? 0, ps?.kills ?? 0, ps?.deadTimes ?? 0);
        stats.newRating = Math.Max(0, profile.playerRating + CalcDeltaRating(type, profile));
        stats.deltaRating = stats.newRating - profile.playerRating;
        return stats;
    }

    int PayFactor(GameParamsScript profile) => OfferBox.PaysDouble || profile.isModeX2(gameType) ? 2 : 1;

    /// <summary>How much more experience than his points the local player gets here.</summary>
    public float ExperienceFactor => Zolt.GPS is { } profile ? PayFactor(profile) * (profile.isVIP ? 1 + profile.vipBonus / 100f : 1) : 1;

    int MoneyFor(int experience, GameParamsScript profile, ObjectsHolderScript application)
    {
        var money = (int)(application.pointsToMoney * experience);
        var hasPerk = Zolt.IS?.chars.ElementAtOrDefault(profile.playerChar)?.setPerk == CharDescObj.CharPerk.bonusMoney;
        return hasPerk && ps is not null ? money + (int)MathF.Round(ps.playerConfig.addMoneyPerk * money) : money;
    }

    // ---- rating ----

    /// <summary>What the player's rating would lose if he left now.</summary>
    public int PriceOfLeaving
    {
        get
        {
            var isFree = reported || ps is null || gameTypeController is { WayOut: not EndGameType.exit } || Zolt.OH is { tempMap.privateRoom: true };
            if (isFree || Zolt.GPS is not { } profile) return 0;
            return profile.playerRating - Math.Max(0, profile.playerRating + RatingChange(EndGameType.exit, profile));
        }
    }

    int CalcDeltaRating(EndGameType type, GameParamsScript profile)
    {
        if (ps is null) return 0;                        // he never entered
        profile.winBalance += type == EndGameType.win ? 1 : -1;
        return RatingChange(type, profile);
    }

    int RatingChange(EndGameType type, GameParamsScript profile)
    {
        var rules = getGameConfig<GameTypeConfigObj>();
        float change = PlainRatingChange(type, rules);
        if (profile.playerRating < profile.minimumRatingForPVP && KillsToDeaths() < profile.minKDForPVP) change *= 0.5f;
        var koef = profile.koefRank.Length == 0 ? 0 : profile.koefRank[Math.Min(profile.playerRank, profile.koefRank.Length - 1)];
        change *= type == EndGameType.win ? 1 - koef : 1 + koef;
        var most = rules.ratingMin + rules.ratingBase;
        return (int)MathF.Round(Math.Clamp(change, -most, most));
    }

    float KillsToDeaths() => ps is { deadTimes: > 0 } avatar ? (float)avatar.frags / avatar.deadTimes : 1;

    int PlainRatingChange(EndGameType type, GameTypeConfigObj rules)
    {
        if (type == EndGameType.exit) return -rules.ratingBase;
        if (gameMode != GameMode.teams) return ByPlace(playersInfo.Length, currentPlaceIndex, rules.ratingBase);
        var side = OwnRow?.Team ?? -1;
        var mates = Array.FindAll(playersInfo, entry => entry.Team == side);
        return InTeam(type, mates.Length, Math.Max(0, Array.FindIndex(mates, static entry => entry.pp.IsLocal)), rules);
    }

    /// <summary>The first wins what the last loses.</summary>
    internal static int ByPlace(int players, int place, int most) =>
        (int)MathF.Round(2 * most * (1 - place / (Math.Max(2, players) - 1f)) - most);

    /// <summary>The best of a side wins most, and loses least.</summary>
    internal static int InTeam(EndGameType type, int mates, int place, GameTypeConfigObj rules)
    {
        var behind = (int)MathF.Round(place / (Math.Max(2, mates) - 1f) * rules.ratingBase);
        var least = (int)rules.ratingMin;
        return type == EndGameType.win ? Math.Max(0, least + rules.ratingBase - behind) : -(least + behind);
    }
}
