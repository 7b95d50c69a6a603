using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The one door to the game server and to the downloads. It lives as long as the program.</summary>
public partial class ServerScript : Component
{
    const float FirstKeepAlive = 10, KeepAlivePeriod = 300;

    bool initialized;

    /// <summary>The session; the login brings it.</summary>
    public string secret_token = "";

    /// <summary>The address of the game server, and the endpoint's name behind it.</summary>
    public string phpServer = "", mainPhpScript = "mainScript.php";

    /// <summary>Goes into every signature and is never sent.</summary>
    public string phpSecret { get; private set; } = "";

    protected override void OnCreate() => Zolt.SS = this;

    protected override void OnStart()
    {
        Init();
        Object.KeepAcrossLoads = true;
        FindSurvivors();
        Run(ExecuteQueued());
    }

    protected override void OnDestroy()
    {
        if (Zolt.SS == this) Zolt.SS = null;
    }

    public void Init()
    {
        if (initialized) return;
        initialized = true;
        phpSecret = AuxFunc.GetMD5(Settings.Current.PassPhrase);
        Zolt.SS = this;
    }

    /// <summary>The addresses are known: from now on the server hears that the player is there.</summary>
    public void Configure()
    {
        Log.Info($"PHP: {phpServer}");
        CancelCall(nameof(ImHere));
        Call(nameof(ImHere), FirstKeepAlive, KeepAlivePeriod);
    }

    // ---- the server's clock ----

    /// <summary>Unix seconds at the last answer that told them, and the time since the start at which it came.</summary>
    public double serverTime, serverLocalTime;

    public void SyncTime(long unixSeconds) => (serverTime, serverLocalTime) = (unixSeconds, Time.Real);

    /// <summary>The server's time now.</summary>
    public int GetUTC() => (int)(serverTime + Time.Real - serverLocalTime);

    public static int UnixTime() => (int)DataUtils.DateTimeToUnixTimestamp(Time.Utc);

    // ---- console commands ----

    void CMD_clearcache(string[] words)
    {
        DownloadCache.Clear();
        Log.Info("Cache reset");
    }

    void CMD_clearuser(string[] words)
    {
        Prefs.DeleteAll();
        Log.Info("The stored settings were reset");
    }
}
