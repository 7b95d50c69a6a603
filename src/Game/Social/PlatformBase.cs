using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// What all platforms have in common: their slot, the shop, and what is done for the game among friends. The server is told of
/// everything, and its answer counts.
/// </summary>
public abstract class PlatformBase : Component
{
    const int MostMissions = 32;
    protected const int TaskWithoutPage = 2;

    readonly bool[] _missions = new bool[MostMissions];
    readonly ViralEvent[] _viralEvent = [new()];

    /// <summary>The network that the player came from; none until he is signed in.</summary>
    protected abstract SocialNetBase? Network { get; }

    protected override void OnCreate()
    {
        Zolt.SN = (IPlatform)this;
        Object.KeepAcrossLoads = true;
    }

    protected override void OnDestroy()
    {
        if (Zolt.SN == this) Zolt.SN = null;
    }

    /// <summary>Everything is paid with the game's own money: prices are known at once.</summary>
    public bool isPriceReady { get; private set; }

    public void InitPayments() => isPriceReady = true;

    public abstract void openURL(string text);

    // ---- missions ----

    /// <summary>The bonus for all of them has been taken.</summary>
    protected bool _q;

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
    public virtual SnMissionDesc[] getMissions() => Network?.getMissions() ?? [];
    public void gotoMission(int id) => Network?.gotoMission(id);

    public void OnMissionDone(string number)
    {
        if (!int.TryParse(number, out var mission) || mission is < 1 or > MostMissions)
        {
            Log.Warning($"There is no social mission \"{number}\".");
            return;
        }
        _missions[mission - 1] = true;
        Request(ServerRequestCode.SocialMission, new() { ["id"] = $"{Zolt.GPS?.playerId}", ["mission"] = $"{mission - 1}" });
        Zolt.SendMonoMessage(Messages.ViralMissionDone, mission);
    }

    public virtual bool isQuestDone() => _q;
    public void QuestDone() => _q = true;

    // ---- events ----

    public ViralEvent getViralEvent(int index) => _viralEvent[index];
    public bool isViralTaskDone(int index, int task) => (_viralEvent[index].state >> task & 1) == 1;

    public virtual void gotoViralTask(int index, int task)
    {
        if (task != TaskWithoutPage) openURL(Settings.Current.Pages.Partner);
        _viralEvent[index].state |= 1 << task;
        Request(ServerRequestCode.Profiles, new() { ["vid"] = $"{index}", ["value"] = $"{_viralEvent[index].state}" });
    }

    public void EventDone(int index, Action? callback)
    {
        var known = _viralEvent[index];
        known.state = ViralEvent.Done;
        Request(ServerRequestCode.Profiles, new() { ["vid"] = $"{index}", ["value"] = $"{ViralEvent.Done}" }, reply =>
        {
            if (Take(known, reply) && known.BonusTaken) callback?.Invoke();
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
                if (Take(known, reply)) callback(known.state);
            });
        }
        return known.BonusTaken;
    }

    /// <summary>An answer without a state changes nothing.</summary>
    static bool Take(ViralEvent known, string reply)
    {
        if (!int.TryParse(Json.Text((Json.Parse(reply) as JsonObject)?["value"]), out var state)) return false;
        known.state = state;
        return true;
    }

    static void Request(ServerRequestCode code, Dictionary<string, string> fields, Action<string>? callback = null) =>
        Zolt.SS?.Request((int)code, fields, callback is null ? null : new ServerCallback(callback));
}
