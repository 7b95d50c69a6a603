using System.Collections;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The clans as the server told of them. There is one record for each, so that pages can tell whether it is the player's own.</summary>
public static class Clans
{
    /// <summary>Leads to those who would like to join the own clan.</summary>
    public const string RequestsPath = FindClanMenu.PageName + "/" + MyClanMenu.PageName + "/requests";

    const float Validity = 120;          // s

    static readonly Dictionary<int, ClanInfo> _cache = [];
    static readonly List<Action<string>> waiting = [];

    static ClanInfo[]? _list;
    static string _lastAns = "";
    static float _nextUpdate, askedUntil;
    static int changes;                  // an answer from before the last one is worth nothing

    // ---- reading ----

    /// <summary>The record of the clan, brought up to date.</summary>
    /// <exception cref="FormatException">It has no number.</exception>
    public static ClanInfo parseClan(JsonObject value)
    {
        var id = Json.Int(value["id"]);
        if (id <= 0) throw new FormatException("A clan without a number.");
        if (!_cache.TryGetValue(id, out var clan)) _cache[id] = clan = new ClanInfo { id = id };
        clan.name = Markup.Strip(Json.Text(value["name"]) ?? "");
        clan.shortName = Markup.Strip(Json.Text(value["sname"]) ?? "");
        clan.home = Markup.Strip(Json.Text(value["home"]) ?? "");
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

    /// <summary>The clans of a list, in its order. Their tags are known to be taken from now on.</summary>
    public static ClanInfo[] parse(JsonNode? list) => _list = [.. Json.Elements(list).OfType<JsonObject>().Select(parseClan)];

    public static ClanMember[] parseMembers(JsonNode? list) => [.. Json.Elements(list).OfType<JsonObject>().Where(static row => row["name"] is not null).Select(Member)];

    static ClanMember Member(JsonObject row)
    {
        var dead = Json.Int(row["dead"]);
        return new()
        {
            id = Json.Int(row["player"]),
            uid = Json.Text(row["uid"]) ?? "",
            name = Markup.Strip(Json.Text(row["name"]) ?? ""),
            memberType = row.ContainsKey("type") ? Json.Int(row["type"]) : ClanMember.Member,
            prc = dead < 1 ? 0 : (float)Json.Int(row["kills"]) / dead,
            rating = Json.Int(row["rating"]),
        };
    }

    public static HashSet<int> parseXRef(JsonNode? list) => [.. Json.Elements(list).Select(static one => Json.Int(one?["clan"]))];

    /// <summary>The members of a clan that are known here, and its tag.</summary>
    public static ClanMember[] Members(int clan) => _cache.GetValueOrDefault(clan)?.members ?? [];
    public static string Tag(int clan) => _cache.GetValueOrDefault(clan)?.shortName.ToUpperInvariant() ?? "";

    /// <summary>A clan that was just founded.</summary>
    public static void register(ClanInfo clan) => _cache[clan.id] = clan;

    /// <summary>Whether no clan of the last list has this tag.</summary>
    public static bool checkShortName(string tag) =>
        _list is null || !Array.Exists(_list, clan => string.Equals(clan.shortName, tag, StringComparison.CurrentCultureIgnoreCase));

    /// <summary>Why a clan was not founded or edited.</summary>
    public static void TellFault(JsonObject answer) => TeskUI.MessageBox(Json.Int(answer["err"]) switch
    {
        ClanCodes.NoMoney => Localize.no_money,
        ClanCodes.Taken => Localize.ui_tagbusy,
        _ => Localize.clan_fail_new,
    });

    // ---- the own clan, which several screens ask for ----

    /// <summary>The player's clan is what the server has just told of it. False if it told of none.</summary>
    public static bool TakeOwn(string answer)
    {
        if (Json.Parse(answer) is not JsonObject page || Zolt.GPS is not { } profile) return false;
        profile.clan = page["info"] is JsonObject info ? parseClan(info) : null;
        if (profile.clan is not null) ReadPeople(profile.clan, page);
        else ShowRequests();
        return profile.clan is not null;
    }

    /// <summary>Reads the people of a clan; those who were seen online before still are.</summary>
    public static void ReadPeople(ClanInfo clan, JsonObject page)
    {
        var before = clan.members;
        clan.members = parseMembers(page["members"]);
        foreach (var member in clan.members) member.online = Array.Exists(before, known => known.id == member.id && known.online);
        clan.requests = parseMembers(page["items"]);
        ShowRequests();
    }

    /// <summary>Marks the way to the requests while somebody would like to join the player's own clan.</summary>
    public static void ShowRequests() =>
        HotMarker.ToggleMark(RequestsPath, Zolt.GPS?.clan is { isOwnedByCurrentPlayer: true, clanType: 0, requests.Length: > 0 });

    public static void Cache(string answer) => (_lastAns, _nextUpdate) = (answer, Time.Now + Validity);

    /// <summary>Drops the last answer on the own clan, because something has changed: whoever asks next gets a new one.</summary>
    public static void ClearCache()
    {
        changes++;
        _nextUpdate = askedUntil = 0;
    }

    /// <summary>Hands over what the server says of the own clan. Whoever asks while it is on its way gets it too.</summary>
    public static void Refresh(Action<string> callback, bool force)
    {
        if (!force && Time.Now < _nextUpdate)
        {
            callback(_lastAns);
            return;
        }
        waiting.Add(callback);
        if (Time.Now >= askedUntil) Zolt.SS?.Run(Ask(Zolt.SS));
    }

    /// <summary>While the server is away nobody is told anything.</summary>
    static IEnumerator Ask(ServerScript server)
    {
        ServerScript.CoRequestPrecess request;
        int before;
        do
        {
            (before, askedUntil) = (changes, Time.Now + Validity);
            request = server.QuietRequest((int)ServerRequestCode.ClanLoaded, null);
            yield return request;
        }
        while (before != changes && Time.Now >= askedUntil);
        if (before != changes) yield break;              // somebody else asks already
        askedUntil = 0;
        Action<string>[] told = [.. waiting];
        waiting.Clear();
        if (request.ans is not { } answer) yield break;
        Cache(answer);
        foreach (var callback in told) callback(answer);
    }
}
