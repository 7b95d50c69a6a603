using System.Text.Json.Nodes;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server;

/// <summary>What the server has no rules for yet: nothing is found, granted or taken, and every screen can go on.</summary>
static class Unopened
{
    public static string Answer(Visit visit) => (ServerRequestCode)visit.Form.Code switch
    {
        RatingConfig => Json(("ratingConfig", string.Join(';', visit.Catalogue.Ranks.Select(rank => rank.Limit)))),
        ClanLoadItems => Json(("items", new JsonArray()), ("xref", new JsonArray())),
        ClanCreate => Json(
            ("r", 0), ("cid", 0), ("name", visit.Form["name"]), ("sname", visit.Form["sname"]),
            ("type", Number(visit, "type")), ("home", visit.Form["home"])),
        ClanLoaded => Json(("price", 0), ("members", new JsonArray()), ("items", new JsonArray())),
        ClanJoin => "{}",
        ClanWar => Json(("clanid", 0)),
        ClanChatLines => Json(("data", new JsonArray())),
        ClanWarBegin => Json(($"r{Number(visit, "c0")}", 0), ($"r{Number(visit, "c1")}", 0), ("warid", 0)),
        TakeBonus => "ok",
        _ => Visit.Refused,
    };

    static int Number(Visit visit, string key) => TryConvert.ToInt32(visit.Form[key]);

    static string Json(params (string Key, JsonNode? Value)[] members)
    {
        var whole = new JsonObject();
        foreach (var (key, value) in members) whole[key] = value;
        return whole.ToJsonString();
    }
}
