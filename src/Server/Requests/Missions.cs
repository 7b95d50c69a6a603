using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Missions: what each player sees of them, and what a win pays.</summary>
static class Missions
{
    const int BestScore = 100_000;

    public static JsonArray List(Player player, Catalogue catalogue) => new([.. catalogue.Missions.Select(mission => (JsonNode)new JsonObject
    {
        ["id"] = mission.Id,
        ["mapname"] = $"mission_name[{mission.Id}]",
        ["desc"] = $"mission_desc[{mission.Id}]",
        ["ico"] = $"Pictures/Missions/{mission.Map}.png",
        ["score"] = player.Missions.GetValueOrDefault(mission.Id),
        ["map_id"] = mission.Map,
        ["maxscore"] = BestScore,
        ["type"] = (int)mission.Type,
        ["params"] = mission.Params,
        ["money"] = mission.Money,
        ["gold"] = 0,
        ["online"] = 0,
        ["bonus"] = string.Join(';', mission.Gives.Select(gift => $"{gift.fi};{gift.cnt}")),
    })]);

    /// <summary>The player may play the first mission, those that he has won or bought, and each that follows one that he has won.</summary>
    public static bool IsOpen(Player player, Catalogue catalogue, int id)
    {
        var place = Array.FindIndex(catalogue.Missions, mission => mission.Id == id);
        if (place < 0) return false;
        if (place == 0 || player.Missions.ContainsKey(id) || player.Unlocked.Contains($"m{id}")) return true;
        return player.Missions.ContainsKey(catalogue.Missions[place - 1].Id);
    }

    /// <summary>Pays the win that the last report of a battle named, once. The answer says how things stand, paid or not.</summary>
    public static string End(Visit visit)
    {
        var player = visit.Player;
        var id = visit.Form.Int("mission");
        var isFirst = false;
        if (player.MissionWon == id && IsOpen(player, visit.Catalogue, id))
        {
            player.MissionWon = 0;
            isFirst = !player.Missions.ContainsKey(id);
            Pay(visit, visit.Catalogue.Missions.First(mission => mission.Id == id), isFirst);
            player.Missions[id] = Math.Max(player.Missions.GetValueOrDefault(id), Math.Clamp(visit.Form.Int("score"), 1, BestScore));
        }
        return new JsonObject
        {
            ["avail"] = new JsonArray(0, player.Money),
            ["mission"] = id,
            ["score"] = player.Missions.GetValueOrDefault(id),
            ["firsttime"] = isFirst ? 1 : 0,
        }.ToJsonString();
    }

    static void Pay(Visit visit, MissionGoods mission, bool isFirst)
    {
        visit.Player.Earn(isFirst ? mission.Money : mission.Money / MissionBox.RepeatedPayShare);
        if (isFirst) Gifts.Give(visit, mission.Gives);
    }
}
