using Vantor.Game;

namespace Vantor.Server;

/// <summary>
/// Battles run between the clients, so their results are claims. The server knows that a battle was begun and for how long:
/// each is paid once, and no more than can be earned in that time.
/// </summary>
static class Battles
{
    const int MostExperienceAMinute = 5000, MostMoneyAMinute = 5000, MostFragsAMinute = 60;
    const int MostRatingLoss = 100;
    const int Minute = 60, LongestBattle = 60 * Minute;
    const int Delay = 10;                // a battle may have begun so much earlier than the server heard of it
    const int ShortestMission = 10;
    const int Win = 2, Lost = 3;
    const int LongestRoom = 64;

    public static string Begin(Visit visit)
    {
        // No further ahead than a report can reach: the machine's clock may have been wrong then.
        visit.Player.BattleType = visit.Form.Int("gt");
        visit.Player.Room = visit.Form["room"] is { Length: <= LongestRoom } room ? room : "";
        if (visit.Player.BattleType == (int)GameType.clanwar) ClanWars.Muster(visit);
        visit.Player.BattleSince = Math.Clamp(visit.Player.PaidUntil, visit.Now, visit.Now + Delay);
        return Visit.Done;
    }

    public static string End(Visit visit, int checkAddend)
    {
        var player = visit.Player;
        var form = visit.Form;
        var check = BattleCheck.Of(form.Int("deltafrags") + form.Int("deltakills"), checkAddend);
        if (player.BattleSince is not { } since || form["crc"] != check) return Totals(player);
        player.BattleSince = null;
        player.MissionWon = IsMission(player) && form.Int("egt") == Win && visit.Now - since >= ShortestMission ? form.Int("mission") : 0;
        var seconds = (int)Math.Clamp(visit.Now - since + Delay, 0, LongestBattle);
        player.PaidUntil = since + seconds;
        Credit(visit, seconds);
        return Totals(player) + GiftFor(visit, seconds);
    }

    static bool IsMission(Player player) => player.BattleType == (int)GameType.mission;

    /// <summary>A small gift, another one each time, for playing a battle to its end. One of a few seconds doesn't count, and missions pay in their own way.</summary>
    static string GiftFor(Visit visit, int seconds)
    {
        var gifts = visit.Catalogue.BattleGifts;
        if (IsMission(visit.Player) || visit.Form.Int("egt") is not (Win or Lost) || seconds < Minute || gifts.Length == 0) return "";
        return Gifts.Give(visit, [gifts[visit.Player.Battles % gifts.Length]]);
    }

    static void Credit(Visit visit, int seconds)
    {
        var player = visit.Player;
        var money = Claim("deltamoney", MostMoneyAMinute);
        var experience = Claim("deltaexp", MostExperienceAMinute);
        var season = Season.At(visit.Now).Number;
        player.Experience = Sum(player.Experience, experience);
        player.SeasonExperience = Sum(player.Season == season ? player.SeasonExperience : 0, experience);
        player.Season = season;
        player.Frags = Sum(player.Frags, Claim("deltafrags", MostFragsAMinute));
        player.Kills = Sum(player.Kills, Claim("deltakills", MostFragsAMinute));
        player.Deaths = Sum(player.Deaths, Claim("dead", MostFragsAMinute));
        player.PlayTime = Sum(player.PlayTime, (seconds + Minute - 1) / Minute);
        player.Battles++;
        if (visit.Form.Int("egt") == Win) player.Wins++;
        Rate(visit, TryConvert.ToInt32(visit.Form["rating"]));
        player.MoneyToDouble = money;
        player.Earn(money);

        var level = Levels.Of(player.Experience);
        player.Earn((long)visit.Catalogue.NewLevelBonus * Math.Max(0, level - player.Level));
        player.Level = Math.Max(level, player.Level);

        int Claim(string key, int mostAMinute) => Math.Clamp(TryConvert.ToInt32(visit.Form[key]), 0, mostAMinute * seconds / Minute);
    }

    /// <summary>No battle is over within a minute, so neither is there more than one gain; a loss counts always.</summary>
    static void Rate(Visit visit, int change)
    {
        var player = visit.Player;
        if (change > 0)
        {
            if (Math.Abs(visit.Now - player.RatedAt) < Minute) return;
            player.RatedAt = visit.Now;
        }
        var most = visit.Catalogue.RatingGains.GetValueOrDefault(player.BattleType);
        player.Rating = Math.Max(0, player.Rating + Math.Clamp(change, -MostRatingLoss, most));
        player.HighestRating = Math.Max(player.HighestRating, player.Rating);
    }

    static int Sum(int total, int gained) => (int)Math.Min((long)total + gained, int.MaxValue);

    /// <summary>The player's totals after a battle. A list of gifts may follow: the client grants whatever it says.</summary>
    static string Totals(Player player) =>
        $"0^^{player.Experience}^{player.Frags}^{player.Money}^{player.Level}^{player.Rating}^";
}
