using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The platform of a game that runs within the page of a social network, without a window of its own. The page says which network
/// it is, where the game's servers are, and who plays.
/// </summary>
public sealed partial class PlatformWeb : PlatformBase, IPlatform
{
    const string AssetFolder = "wgl";

    WebNetwork? po;
    SceneObject? goToMessage;
    string messageFunc = "";
    LocaleEnum _locale = LocaleEnum.ru_RU;

    public PlatformWeb() => Page = new(Hear);

    public HostPage Page { get; }
    protected override SocialNetBase? Network => po;

    public bool isMobile => false;
    public bool isWindowed => false;
    public platformType platform => platformType.web;
    public snType sn { get; set; }
    public string? defaultNickname => null;
    public string playerUID { get; private set; } = "";
    public string refSite { get; private set; } = "";
    public int sex => po?.sex ?? 0;
    public int age => po?.age ?? 0;

    /// <summary>What proves the player's identity to the network; each network fills the fields that it has.</summary>
    public string secret { get; set; } = "";
    public string sessionKey { get; set; } = "";

    /// <summary>What the game has no texts for counts as English: the name becomes part of an address.</summary>
    public string locale
    {
        get => _locale.ToString();
        set => _locale = Enum.GetNames<LocaleEnum>().Contains(value) && value != nameof(LocaleEnum.BAD) ? Enum.Parse<LocaleEnum>(value) : LocaleEnum.en_US;
    }

    public string? GetLocale(string key) => Localize.T(key);

    // ---- signing in ----

    protected override void OnStart()
    {
        if (Scenes.First<LoadParamsScript>()?.Object is { } loader) Init(loader, nameof(LoadParamsScript.LoadDataFromNetwork));
    }

    public void Init(SceneObject receiver, string method)
    {
        (goToMessage, messageFunc) = (receiver, method);
        Page.Call(HostPage.SendSettings);
    }

    /// <summary>What the page may call. Anything else that it names is not for it.</summary>
    void Hear(string method, string text)
    {
        if (method == nameof(PageVars)) PageVars(text);
        else if (method == nameof(OnUserInfo)) OnUserInfo(text);
        else if (method == nameof(OnMissionDone)) OnMissionDone(text);
        else if (method != "APICallback") Log.Warning($"The page around the game calls \"{method}\", which is unknown.");
    }

    /// <summary>Takes what the page knows: the network, the servers, and whatever the network told it.</summary>
    public void PageVars(string text)
    {
        if (Json.Parse(text) is not JsonObject page || !Enum.TryParse<snType>(Json.Text(page["sn"]), out var network) || !Enum.IsDefined(network))
        {
            Log.Error("The page around the game names no network.");
            return;
        }
        sn = network;
        po = network switch
        {
            snType.vk => new PlatformVK(this),
            snType.ok => new PlatformOK(this),
            snType.fb => new PlatformFB(this),
            snType.mm => new PlatformMM(this),
            _ => po,
        };
        Configure(page);
        refSite = Json.Text(page["ref"]) ?? refSite;
        po?.GetWebData(PageText.Write(page));
    }

    static void Configure(JsonObject page)
    {
        if (Zolt.SS is not { } server) return;
        server.phpServer = Json.Text(page["server"]) ?? "";
        server.mainPhpScript = Json.Text(page["mainPhpScript"]) ?? "mainScript.php";
        server.assetPaths = [(Json.Text(page["assets"]) ?? "").Replace("$platform", AssetFolder)];
        server.Configure();
    }

    public void OnUserInfo(string text)
    {
        if (Json.Parse(text) is JsonObject profile) po?.OnUserInfo(profile);
    }

    /// <summary>The network knows who he is: the start goes on, once.</summary>
    public void InitDone()
    {
        Zolt.GPS?.SetLocale(_locale);
        playerUID = po?.playerUID ?? "";
        var waiting = goToMessage;
        goToMessage = null;
        waiting?.Send(messageFunc, required: true);
    }

    // ---- what this platform cannot do ----

    public void Logout() { }
    public void ShowRateApp() { }
    public void ShowAppHomepage() => Refuse("showing the game's own page");
    public void Restart() => Refuse("beginning anew");
    public void PostSpecOnWall(int item) => Refuse("telling of a special item");

    static void Refuse(string what) => Log.Warning($"Within the page of a network there is no {what}.");
}
