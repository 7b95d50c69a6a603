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
        _ => Visit.Refused,
    };

    static string Json(params (string Key, JsonNode? Value)[] members)
    {
        var whole = new JsonObject();
        foreach (var (key, value) in members) whole[key] = value;
        return whole.ToJsonString();
    }
}
