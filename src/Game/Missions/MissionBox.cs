using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>The missions that the game server offers.</summary>
public static class MissionBox
{
    public static MissionDesc[] missions = [];

    public static void parse(JsonArray data) => missions = [.. data.OfType<JsonObject>().Select(entry => new MissionDesc
    {
        id = Json.Int(entry["id"]), mapId = Json.Text(entry["map_id"]), type = (MissionType)Json.Int(entry["type"]), score = Json.Int(entry["score"]),
    })];

    /// <summary>An unknown number gives the first mission.</summary>
    public static MissionDesc FindMissionById(int id)
    {
        var known = Array.FindIndex(missions, mission => mission.id == id);
        return missions.ElementAtOrDefault(Math.Max(known, 0));
    }

    public static void updateMission(int id, int value)
    {
        foreach (ref var mission in missions.AsSpan())
            if (mission.id == id) mission.score = value;
    }
}
