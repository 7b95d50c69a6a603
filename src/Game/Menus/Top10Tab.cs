using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The best players of one board after the other: of this season, of each league, of all time; and the best clans.</summary>
public sealed class Top10Tab : Component
{
    /// <summary>The board of clans, which is a list of its own.</summary>
    public const string ClansMode = "clans";

    public const string PageName = "leaders_menu";

    const int MostRows = 300, RanksOfLeague = 3;

    /// <summary>A player on a board; the score is his rating or his experience.</summary>
    public readonly record struct Top10Record(string uid, string name, int exp);

    static readonly string[] medals = ["first", "second", "third"];

    string mode = "";

    /// <summary>One for each board, with the server's name for it; leagues are "l0" and so on.</summary>
    public Toggle[] toggle = [];
    public string[] modes = [];

    /// <summary>The leagues' badges on their toggles, the lowest first.</summary>
    public Picture[] leagues = [];

    public required RowList list;
    public required SceneObject loadingGO, clans;
    public required Template itemPrefab;

    /// <summary>How long the season still runs; shown with its board.</summary>
    public required Countdown reset;

    /// <summary>The board of the player's own league.</summary>
    static string OwnLeague(GameParamsScript profile) => $"l{profile.ligaGroupForRating(-1) - 1}";

    protected override void OnCreate()
    {
        foreach (var board in toggle) board.Changed.Add(this, nameof(onToggle));
    }

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        ShowLeagues();
        if (mode == "") mode = OwnLeague(profile);
        var place = Math.Max(0, Array.IndexOf(modes, mode));
        if (toggle[place].Value) Ask();
        else toggle[place].Value = true;
    }

    public void ShowClans() => toggle[Array.IndexOf(modes, ClansMode)].Value = true;

    /// <summary>Lists the leagues, each by the badge of its last rank.</summary>
    [Hears(Messages.BundleLoaded)]
    void ShowLeagues()
    {
        foreach (var (number, badge) in leagues.Index()) badge.Texture = Zolt.RM.ligaMat.ElementAtOrDefault((number + 1) * RanksOfLeague)?.Texture;
    }

    void onToggle()
    {
        if (Toggle.Current is not { Value: true } lit || !Running) return;
        mode = modes[Array.IndexOf(toggle, lit)];
        Ask();
    }

    void Ask()
    {
        var asked = mode;
        reset.Object.ActiveSelf = mode == "season";
        clans.ActiveSelf = mode == ClansMode;
        list.Object.ActiveSelf = mode != ClansMode;
        loadingGO.ActiveSelf = false;
        if (mode == ClansMode) return;
        list.Await();
        loadingGO.ActiveSelf = true;
        Zolt.GPS?.RequestJSON((int)ServerRequestCode.Top10, new() { ["mode"] = mode }, answer =>
        {
            if (!this.IsAlive || asked != mode) return;
            loadingGO.ActiveSelf = false;
            if (answer is JsonObject board && Zolt.GPS is { } profile) onTopDone(board, profile);
        });
    }

    void onTopDone(JsonObject board, GameParamsScript profile)
    {
        if (DateTime.TryParse(Json.Text(board["reset"]), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var end))
            reset.end = DataUtils.DateTimeToUnixTimestamp(end);
        var own = Zolt.SN?.playerUID ?? "";
        var (records, place) = Read(board, own);
        if (records.TrueForAll(record => record.uid != own) && mode == OwnLeague(profile))
        {
            records.Add(new Top10Record(own, profile.playerName, profile.playerRating));
            place = Math.Max(place, records.Count);
        }
        Show(records, own, place);
    }

    static (List<Top10Record> Records, int Place) Read(JsonObject board, string own)
    {
        var records = new List<Top10Record>();
        var place = Json.Int(board["p"]);
        foreach (var (number, entry) in Json.Elements(board["data"]).Index())
        {
            if (entry is not JsonObject player || Json.Text(player["name"]) is not { } name) continue;
            var uid = Json.Text(player["uid"]) ?? "";
            if (uid == own) place = number + 1;
            records.Add(new Top10Record(uid, name, Json.Int(player["rating"] ?? player["exp"])));
        }
        return (records, place);
    }

    /// <summary>Lists the best first. If the player's own row comes last, he may really stand further behind.</summary>
    void Show(List<Top10Record> records, string own, int place)
    {
        var best = records.OrderByDescending(record => record.exp).Take(MostRows).ToList();
        list.Fill(itemPrefab, best.Index(), (row, entry) =>
        {
            var (number, record) = entry;
            var isOwn = record.uid == own;
            var shown = isOwn && number == best.Count - 1 ? Math.Max(place, number + 1) : number + 1;
            var person = row.Part<PersonRow>();
            person.Show(record.uid, $"{shown}. {Markup.Strip(record.name)}", "", $"{record.exp}", isOwn);
            person.Sign = number < medals.Length ? $"Icons/Marks/{medals[number]}.png" : "";
            row.Get<Button>()?.Clicked.Replace(new Callback(this, nameof(onItemClick)));
        });
    }

    void onItemClick()
    {
        if (Button.Current?.Object.Get<PersonRow>() is { uid.Length: > 0 } row)
            TeskMenu.OpenTab<ProfileMenu>(ProfileMenu.OtherPage)?.OpenOtherProfile(row.uid);
    }
}
