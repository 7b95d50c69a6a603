using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What is new, in the player's language.</summary>
static class News
{
    public static string Latest(Visit visit)
    {
        var isRussian = visit.Form.Int("locale") == (int)LocaleEnum.ru_RU;
        return new JsonArray([.. visit.Catalogue.News.Select(entry => (JsonNode)new JsonObject
        {
            ["dt"] = entry.Date,
            ["title"] = isRussian ? entry.Russian : entry.English,
            ["url"] = entry.Address,
            ["type"] = entry.IsBig ? 1 : 0,
            ["img"] = entry.Picture == "" ? null : entry.Picture,
        })]).ToJsonString();
    }
}
