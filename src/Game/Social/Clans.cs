using System.Text.Json.Nodes;
using Vantor.Engine.Ui;

namespace Vantor.Game;

public static class Clans
{
    static readonly Dictionary<int, ClanInfo> _cache = [];

    /// <summary>The record of the clan, brought up to date.</summary>
    public static ClanInfo parseClan(JsonObject value)
    {
        var id = Json.Int(value["id"]);
        if (!_cache.TryGetValue(id, out var clan)) _cache[id] = clan = new ClanInfo { id = id };
        clan.name = Markup.Strip(Json.Text(value["name"]) ?? "");
        clan.shortName = Markup.Strip(Json.Text(value["sname"]) ?? "");
        clan.home = Json.Text(value["home"]) ?? "";
        clan.players = Json.Int(value["players"]);
        clan.frags = Json.Int(value["frags"]);
        clan.kills = Json.Int(value["kills"]);
        clan.wins = Json.Int(value["wins"]);
        clan.loses = Json.Int(value["loses"]);
        clan.owner = Json.Int(value["owner"]);
        clan.clanType = Json.Int(value["type"]);
        clan.rating = Json.Int(value["rating"]);
        return clan;
    }
}
