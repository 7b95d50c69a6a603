using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The game's news. They are fetched with the home page; what the player has not seen yet lights a mark.</summary>
public sealed class NewsDialog : Component
{
    public const string ObjectName = "dialog_news";

    const string PREFS_KEY = "news_dialog:dt";

    static JsonArray ans = [];
    static string _lastdt = "";
    static int language = -1;                // the language of the news above

    JsonArray? drawn;

    public required RowList list;
    public required Template itemNewsPrefab, bigItemNewsPrefab;

    public static void Preload()
    {
        if (Zolt.GPS is not { } profile) return;
        var asked = (int)profile.locale;
        if (asked != language) _lastdt = "";
        profile.RequestJSON((int)ServerRequestCode.News, new() { ["locale"] = $"{asked}", ["ldt"] = _lastdt }, answer => onNewsCb(answer, asked));
    }

    static void onNewsCb(JsonNode? answer, int inLanguage)
    {
        if (answer is not JsonArray { Count: > 0 } news) return;
        (ans, language) = (news, inLanguage);
        _lastdt = Json.Text((news[0] as JsonObject)?["dt"]) ?? "";
        if (Date(_lastdt) is { } latest && latest > (Date(Prefs.Text(PREFS_KEY)) ?? DateTime.MinValue)) HotMarker.ToggleMark(ObjectName, true);
    }

    static DateTime? Date(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;

    protected override void OnEnable() => Show();

    /// <summary>Shows the news as soon as they arrive, which may be while the dialog is open.</summary>
    protected override void OnUpdate()
    {
        if (drawn != ans) Show();
    }

    void Show()
    {
        HotMarker.ToggleMark(ObjectName, false);
        if (Date(_lastdt) is not null) Prefs.Set(PREFS_KEY, _lastdt);
        if (drawn == ans) return;
        drawn = ans;
        list.Clear();
        foreach (var entry in ans.OfType<JsonObject>()) Draw(entry);
        list.Arrange();
        list.View.ResetPosition();
    }

    void Draw(JsonObject entry)
    {
        var prefab = Json.Int(entry["type"]) != 0 ? bigItemNewsPrefab : itemNewsPrefab;
        prefab.Spawn(parent: list.Rows).Part<NewsItem>().Show(Json.Text(entry["title"]) ?? "", Json.Text(entry["url"]) ?? "", Json.Text(entry["img"]) ?? "");
    }
}
