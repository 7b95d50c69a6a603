using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The missions that the game server offers, in the order in which they are played.</summary>
public static partial class MissionBox
{
    /// <summary>A mission that is won again pays its money divided by this.</summary>
    public const int RepeatedPayShare = 10;

    const int LeastParameters = 6, LeastScore = 100;

    public static MissionDesc[] missions = [];

    public static void parse(JsonArray data)
    {
        missions = [.. data.OfType<JsonObject>().Select(Read)];
        updateMissions();
    }

    static MissionDesc Read(JsonObject entry)
    {
        var id = Json.Int(entry["id"]);
        return new MissionDesc
        {
            id = id,
            title = Json.Text(entry["mapname"]) is { Length: > 0 } title ? title : Localize.mission_name.ElementAtOrDefault(id),
            desc = Json.Text(entry["desc"]),
            ico = Json.Text(entry["ico"]),
            score = Json.Int(entry["score"]),
            mapId = Json.Text(entry["map_id"]),
            maxscore = Json.Int(entry["maxscore"]),
            type = (MissionType)Json.Int(entry["type"]),
            config = Json.Text(entry["params"]) is { } settings ? parseMissionParams(settings) : [0, 0],
            firstMoney = Json.Int(entry["money"]),
            firstGold = Json.Int(entry["gold"]),
            offline = Json.Int(entry["online"]) == 0,
            bonus = Json.Text(entry["bonus"]) is { } bonus ? TaskHelper.parseBonus(bonus) : null,
        };
    }

    /// <summary>Missing numbers are 0.</summary>
    public static int[] parseMissionParams(string text)
    {
        var numbers = text.Split(';').Select(part => TryConvert.ToInt32(part)).ToArray();
        Array.Resize(ref numbers, Math.Max(numbers.Length, LeastParameters));
        return numbers;
    }

    /// <summary>Each mission opens the next one; those that were won pay less.</summary>
    public static void updateMissions()
    {
        var open = true;
        foreach (ref var mission in missions.AsSpan())
        {
            mission.enabled = open || mission.score > 0 || Zolt.GPS?.missionUnlock[mission.id] == true;
            open = mission.score > 0;
            (mission.gold, mission.money) = open ? (0, mission.firstMoney / RepeatedPayShare) : (mission.firstGold, mission.firstMoney);
        }
    }

    // ---- finding one ----

    /// <summary>An unknown number gives the first mission.</summary>
    public static MissionDesc FindMissionById(int id) => missions.ElementAtOrDefault(Math.Max(Place(id), 0));

    /// <summary>The place of the first mission that was not won yet, or else of the last one.</summary>
    public static int selectMissionId() => Array.FindIndex(missions, mission => mission.score < 1) is >= 0 and var next ? next : missions.Length - 1;

    /// <summary>Places beyond either end go round.</summary>
    public static MissionDesc selectMission(int place) =>
        missions.Length == 0 ? default : missions[(place % missions.Length + missions.Length) % missions.Length];

    public static int indexOf(MissionDesc mission) => Place(mission.id);

    /// <summary>A mission by chance of those that may be played; the earlier ones come more often.</summary>
    public static MissionDesc RandomMission()
    {
        foreach (var mission in missions)
            if (mission.enabled && Chance.Of(0.5f)) return mission;
        return missions.FirstOrDefault();
    }

    static int Place(int id) => Array.FindIndex(missions, mission => mission.id == id);

    // ---- its end ----

    public static void updateMission(int id, int value)
    {
        if (Place(id) is >= 0 and var place) missions[place].score = value;
    }

    /// <summary>Tells the server that a mission was won. A win without any experience has a score, too: 0 would mean "never won".</summary>
    public static void End(int mission, EndGameStats stats, JSONServerCallback? answered) => Zolt.SS?.Request((int)ServerRequestCode.MissionEnd, new()
    {
        ["id"] = $"{Zolt.GPS?.playerId}", ["score"] = $"{Math.Max(LeastScore, stats.deltaExp)}", ["mission"] = $"{mission}",
    }, new ServerCallback(reply => onMissionEnd(reply, answered)));

    /// <param name="answered">Hears of every answer; one that makes no sense is none.</param>
    public static void onMissionEnd(string reply, JSONServerCallback? answered)
    {
        if (Json.Parse(reply) is not JsonObject result || result["avail"] is not JsonArray { Count: > 1 } avail)
        {
            Log.Error($"The answer to the end of a mission makes no sense: {reply}");
            answered?.Invoke(null);
            return;
        }
        Zolt.GPS?.SetMoney(Json.Int(avail[1]));
        var (mission, score) = (Json.Int(result["mission"]), Json.Int(result["score"]));
        updateMission(mission, score);
        TaskBox.updateTask(mission, score);
        if (Json.Int(result["firsttime"]) == 1) Zolt.GPS?.Receive(FastInventarCnt.FromBonus(FindMissionById(mission).bonus ?? []));      // the money is in already
        answered?.Invoke(result);
    }
}
