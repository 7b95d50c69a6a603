using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What players see of each other: cards, names, ratings and friends.</summary>
static class People
{
    const int MostAtOnce = 300, MostFriends = 500, MostQuestions = 100;

    static Player? Named(Visit visit, string idField) =>
        visit.Form.Has("uid") ? visit.Ledger.WithUid(visit.Form["uid"]) : visit.Ledger.WithId(visit.Form.Int(idField));

    public static string Card(Visit visit)
    {
        if (Named(visit, "id") is not { } player) return "{}";
        var look = player.Looks.GetValueOrDefault(player.Character) ?? new Look();
        return new JsonObject
        {
            ["data"] = new JsonObject
            {
                ["id"] = player.Id,
                ["nn"] = player.Battles,
                ["wins"] = player.Wins,
                ["playerRating"] = player.Rating,
                ["kills"] = player.Frags,
                ["dead"] = player.Deaths,
                ["name"] = player.Name,
                ["clanName"] = visit.Ledger.ClanOf(player.Id)?.Name ?? "",
                ["playTime"] = player.PlayTime,
                ["level"] = player.Level,
                ["playerExp"] = player.Experience,
                ["curchar"] = player.Character,
                ["curskin"] = Wardrobe.SkinOf(player, visit.Catalogue),
                ["curclothes"] = string.Join(';', look.Clothes),
            },
        }.ToJsonString();
    }

    /// <summary>
    /// The board "l0" is that of the lowest league, and so on; "season" counts the experience of this season, every other one all of it.
    /// </summary>
    public static string Best(Visit visit)
    {
        var mode = visit.Form["mode"];
        var league = mode is ['l', .. var number] ? TryConvert.ToInt32(number, -1) : -1;
        var season = Season.At(visit.Now);
        var isLeague = league is >= 0 and < Leagues.Count;
        var best = isLeague ? League(visit, league)
            : mode == "season" ? visit.Ledger.BestOfSeason(MostAtOnce, season)
            : visit.Ledger.MostExperienced(MostAtOnce);
        return new JsonObject
        {
            ["p"] = best.FindIndex(player => player.Id == visit.Player.Id) + 1,
            ["reset"] = season.End.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
            ["data"] = new JsonArray([.. best.Select(player => new JsonObject { ["uid"] = player.Uid, ["name"] = player.Name, [isLeague ? "rating" : "exp"] = player.Score })]),
        }.ToJsonString();
    }

    static List<Listed> League(Visit visit, int league)
    {
        var above = league == 0 ? -1 : league * Leagues.Width;          // a beginner's rating of 0 has its place too
        return visit.Ledger.Best(MostAtOnce, above, league == Leagues.Count - 1 ? int.MaxValue : (league + 1) * Leagues.Width);
    }

    /// <summary>The highest rating of each rank.</summary>
    public static string RankLimits(Visit visit) =>
        new JsonObject { ["ratingConfig"] = string.Join(';', visit.Catalogue.Ranks.Select(rank => rank.Limit)) }.ToJsonString();

    /// <summary>The player's friends, and those of his platform's friends who play here too.</summary>
    public static string Friends(Visit visit)
    {
        var friends = visit.Player.Friends;
        var named = visit.Form["ids"].Split('^', StringSplitOptions.RemoveEmptyEntries).Take(MostAtOnce);
        var others = visit.Ledger.WithUids(named).Where(one => one.Id != visit.Player.Id && !friends.ContainsKey(one.Id));
        return string.Join('^', visit.Ledger.WithIds(friends.Keys).Concat(others)
            .Select(one => $"{friends.GetValueOrDefault(one.Id, FriendRecord.Friend)}{one.Uid}^{one.Id}"));
    }

    public static string Names(Visit visit)
    {
        var ids = visit.Form["ids"].Split(',').Take(MostAtOnce).Select(static id => TryConvert.ToInt32(id, -1));
        var names = visit.Ledger.WithIds(ids).Select(player => new JsonObject { ["id"] = $"{player.Id}", ["name"] = player.Name });
        return new JsonObject { ["p"] = new JsonArray([.. names]) }.ToJsonString();
    }

    /// <summary>Asks somebody, accepts him, or ends it. Both sides agree before anybody is a friend.</summary>
    public static string Befriend(Visit visit)
    {
        var me = visit.Player;
        if (Named(visit, "oid") is not { } other || other == me) return Visit.Refused;
        var wasAsked = me.Friends.TryGetValue(other.Id, out var kind) && kind == FriendRecord.Asks;
        if (visit.Form.Has("type") && visit.Form.Int("type") != FriendRecord.Friend)
        {
            me.Friends.Remove(other.Id);
            other.Friends.Remove(me.Id);
            return $"{visit.Form.Int("type")}";
        }
        if (wasAsked)
        {
            if (!CanChoose(me)) return Visit.Refused;
            me.Friends[other.Id] = other.Friends[me.Id] = FriendRecord.Friend;
            return $"{FriendRecord.Friend}";
        }
        if (visit.Form.Has("type") || !CanChoose(me) || !me.Friends.TryAdd(other.Id, FriendRecord.WasAsked)) return Visit.Refused;
        ForgetQuestions(other, visit.Ledger);
        other.Friends[me.Id] = FriendRecord.Asks;
        return $"{FriendRecord.WasAsked}";
    }

    /// <summary>The player's list of friends has room. Players who only ask him don't count, or strangers could fill it.</summary>
    static bool CanChoose(Player player) => player.Friends.Values.Count(static kind => kind != FriendRecord.Asks) < MostFriends;

    /// <summary>Makes room for one more question. Those of the newest accounts give way: whoever makes accounts to ask has only such.</summary>
    static void ForgetQuestions(Player player, Ledger ledger)
    {
        var asking = player.Friends.Where(static friend => friend.Value == FriendRecord.Asks).Select(static friend => friend.Key).Order();
        foreach (var stranger in asking.Skip(MostQuestions - 1).ToArray())
        {
            player.Friends.Remove(stranger);
            ledger.WithId(stranger)?.Friends.Remove(player.Id);
        }
    }
}
