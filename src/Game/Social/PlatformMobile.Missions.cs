using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// What is done for the game among friends. The server is told of everything, and its answer counts.
partial class PlatformMobile
{
    const int MostMissions = 32;
    const int TaskWithoutPage = 2;

    readonly bool[] _missions = new bool[MostMissions];
    readonly ViralEvent[] _viralEvent = [new()];
    bool _q;                             // the bonus for all of them has been taken

    public SocialQuest socialQuest { get; } = new();

    /// <summary>Takes the part "sq" of the login reply.</summary>
    public void missionsFromServer(JsonObject sq)
    {
        var done = TryConvert.ToLong(Json.Text(sq["m"]));
        for (var i = 0; i < MostMissions; i++) _missions[i] |= (done >> i & 1) == 1;
        _q = Json.Int(sq["c"]) == 1;
        socialQuest.money = Json.Text(sq["money"]) ?? "";
        socialQuest.gold = Json.Text(sq["gold"]) ?? "";
        socialQuest.bonus = Items(Json.Text(sq["bonus"]) ?? "");
    }

    /// <summary>None if the text is damaged: that must not keep anybody from signing in.</summary>
    static KeyValuePair<int, int>[] Items(string text)
    {
        try { return text.Length > 0 ? DataUtils.StringToKwp(text) : []; }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error($"The bonus of the social missions is unreadable: {e.Message}");
            return [];
        }
    }

    public bool isMissionDone(int index) => _missions[index];
    public SnMissionDesc[] getMissions() => _po?.getMissions() ?? [];
    public void gotoMission(int id) => _po?.gotoMission(id);

    public void OnMissionDone(string number)
    {
        var mission = int.Parse(number);
        _missions[mission - 1] = true;
        Request(ServerRequestCode.SocialMission, new() { ["id"] = $"{Zolt.GPS?.playerId}", ["mission"] = $"{mission - 1}" });
        Zolt.SendMonoMessage(Messages.ViralMissionDone, mission);
    }

    /// <summary>Where there are no missions there is no bonus to take either.</summary>
    public bool isQuestDone()
    {
        if (getMissions().Length == 0) _q = true;
        return _q;
    }

    public void QuestDone() => _q = true;

    // ---- events ----

    public ViralEvent getViralEvent(int index) => _viralEvent[index];
    public bool isViralTaskDone(int index, int task) => (_viralEvent[index].state >> task & 1) == 1;

    public void gotoViralTask(int index, int task)
    {
        if (task != TaskWithoutPage) Browser.Open(Settings.Current.Pages.Partner);
        _viralEvent[index].state |= 1 << task;
        Request(ServerRequestCode.Profiles, new() { ["vid"] = $"{index}", ["value"] = $"{_viralEvent[index].state}" });
    }

    public void EventDone(int index, Action? callback)
    {
        _viralEvent[index].state = ViralEvent.Done;
        Request(ServerRequestCode.Profiles, new() { ["vid"] = $"{index}", ["value"] = $"{ViralEvent.Done}" }, reply =>
        {
            Take(index, reply);
            if (_viralEvent[index].BonusTaken) callback?.Invoke();
        });
    }

    /// <summary>With a callback the server is asked where the bonus seems not to be taken yet.</summary>
    public bool isViralEventDone(int index, Action<int>? callback)
    {
        var known = _viralEvent[index];
        if (known.BonusTaken) callback?.Invoke(known.state);
        else if (callback is not null)
        {
            Request(ServerRequestCode.Profiles, new() { ["vid"] = $"{index}" }, reply =>
            {
                Take(index, reply);
                callback(known.state);
            });
        }
        return known.BonusTaken;
    }

    void Take(int index, string reply) => _viralEvent[index].state = Json.Int(JsonNode.Parse(reply)?["value"]);

    static void Request(ServerRequestCode code, Dictionary<string, string> fields, Action<string>? callback = null) =>
        Zolt.SS?.Request((int)code, fields, callback is null ? null : new ServerCallback(callback));
}
