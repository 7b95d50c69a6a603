using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What players see of each other: cards, names, ratings and friends.</summary>
static class People
{
    const int Asked = 0, Friend = 1, Waiting = 3;
    const int MostAtOnce = 300, MostFriends = 500;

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
                ["clanName"] = "",
                ["playTime"] = player.PlayTime,
                ["level"] = player.Level,
                ["playerExp"] = player.Experience,
                ["curchar"] = player.Character,
                ["curskin"] = look.Skin,
                ["curclothes"] = string.Join(';', look.Clothes),
            },
        }.ToJsonString();
    }

    /// <summary>The board "l0" is that of the lowest league, and so on; every other one counts experience.</summary>
    public static string Best(Visit visit)
    {
        var league = visit.Form["mode"] is ['l', .. var number] ? TryConvert.ToInt32(number, -1) : -1;
        var isLeague = league is >= 0 and < Leagues.Count;
        var above = league == 0 ? -1 : league * Leagues.Width;          // a beginner's rating of 0 has its place too
        var upTo = league == Leagues.Count - 1 ? int.MaxValue : (league + 1) * Leagues.Width;
        var board = isLeague
            ? visit.Ledger.Best(MostAtOnce, above, upTo)
            : visit.Ledger.MostExperienced(MostAtOnce);
        var best = board.ToList();
        return new JsonObject
        {
            ["p"] = best.IndexOf(visit.Player) + 1,
            ["data"] = new JsonArray([.. best.Select(Row)]),
        }.ToJsonString();

        JsonNode Row(Player player) => new JsonObject
        {
            ["uid"] = player.Uid,
            ["name"] = player.Name,
            [isLeague ? "rating" : "exp"] = isLeague ? player.Rating : player.Experience,
        };
    }

    /// <summary>The player's friends, and those of his platform's friends who play here too.</summary>
    public static string Friends(Visit visit)
    {
        var friends = new Dictionary<int, int>(visit.Player.Friends);
        foreach (var uid in visit.Form["ids"].Split('^', StringSplitOptions.RemoveEmptyEntries).Take(MostAtOnce))
            if (visit.Ledger.WithUid(uid) is { } known && known != visit.Player) friends.TryAdd(known.Id, Friend);
        return string.Join('^', friends.Select(friend => $"{friend.Value}{visit.Ledger.WithId(friend.Key)?.Uid}^{friend.Key}"));
    }

    public static string Names(Visit visit)
    {
        if (visit.Form.Has("vid")) return new JsonObject { ["value"] = 0 }.ToJsonString();
        var ids = visit.Form["ids"].Split(',').Take(MostAtOnce);
        var known = ids.Select(id => int.TryParse(id, out var number) ? visit.Ledger.WithId(number) : null).OfType<Player>();
        var names = known.Select(player => new JsonObject { ["id"] = $"{player.Id}", ["name"] = player.Name });
        return new JsonObject { ["p"] = new JsonArray([.. names]) }.ToJsonString();
    }

    /// <summary>Asks somebody, accepts him, or ends it. Both sides agree before anybody is a friend.</summary>
    public static string Befriend(Visit visit)
    {
        var me = visit.Player;
        if (Named(visit, "oid") is not { } other || other == me) return Visit.Refused;
        var wasAsked = me.Friends.TryGetValue(other.Id, out var kind) && kind == Asked;
        if (visit.Form.Has("type") && visit.Form.Int("type") != Friend)
        {
            me.Friends.Remove(other.Id);
            other.Friends.Remove(me.Id);
            return $"{visit.Form.Int("type")}";
        }
        if (wasAsked)
        {
            me.Friends[other.Id] = other.Friends[me.Id] = Friend;
            return $"{Friend}";
        }
        var hasRoom = Math.Max(me.Friends.Count, other.Friends.Count) < MostFriends;
        if (visit.Form.Has("type") || !hasRoom || !me.Friends.TryAdd(other.Id, Waiting)) return Visit.Refused;
        other.Friends[me.Id] = Asked;
        return $"{Waiting}";
    }
}
