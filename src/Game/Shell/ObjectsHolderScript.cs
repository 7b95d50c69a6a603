using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The application object: the player's options, the way into battles, the error pages, the friends.</summary>
public partial class ObjectsHolderScript : Component
{
    const int PacketsPerSecond = 10, StreamsPerSecond = 4;

    /// <summary>The templates that rooms make by name; the holders of bundles add theirs.</summary>
    public readonly List<Template> relayObjects = [];

    /// <summary>The tasks that are offered now.</summary>
    public TaskDesc[]? tasks;

    /// <summary>Money for a point of experience, and the experience of a mission won.</summary>
    public float pointsToMoney = 1;
    public int pointsFroMission = 100;

    /// <summary>The size of the window as it was chosen in the options.</summary>
    public (int Width, int Height) screenResolution;

    /// <summary>What began to sound in this frame: no clip begins twice.</summary>
    public readonly List<SoundClip> ambientClips = [];

    // ---- the player's options ----

    public bool emptyScreen, hideChat, lefthanded, fastWeaponChange;
    public bool autofire = true, autoPickUp = true;

    /// <summary>A menu of the screens is open.</summary>
    public bool isMenu { get; set; }

    public bool isLoading { get; private set; }

    /// <summary>Until then PLAY leads into no lobby of strangers; see <see cref="OnlineManager.AvoidLobbies"/>.</summary>
    public float avoidsLobbiesUntil;

    // ---- its life ----

    protected override void OnCreate() => Zolt.OH = this;

    protected override void OnStart()
    {
        Init();
        Object.KeepAcrossLoads = true;
        Net.Client.SendRate = PacketsPerSecond;
        Net.Client.StreamRate = StreamsPerSecond;
        Net.AddTarget(Object);
        Scenes.Loaded += TakeNote;
        foreach (var holder in Scenes.All<AssetBase>()) holder.Announce();       // the bundles' objects survive a restart
        Run(ReportPlayTime());
    }

    protected override void OnDestroy()
    {
        Scenes.Loaded -= TakeNote;
        if (Zolt.OH == this) Zolt.OH = null;
    }

    void TakeNote(string scene) => lastTempMap = tempMap;

    protected override void OnUpdate()
    {
        CountFrame();
        if (Input.Released(Key.F12)) fullScreen = !fullScreen;
        if (Input.Released(Key.F11)) Zolt.SN?.TakeScreenshot();
    }

    protected override void OnLateUpdate() => ambientClips.Clear();

    // ---- small services ----

    /// <summary>Shows the loading screen, with its usual text if none is given.</summary>
    public void BeginLoading(string? state = null)
    {
        isLoading = true;
        TeskUI.BeginLoading(state);
    }

    public void EndLoading()
    {
        isLoading = false;
        TeskUI.EndLoading();
    }

    public bool fullScreen
    {
        get => Screen.FullScreen;
        set
        {
            Log.Info($"Change fullscreen {value}");
            Screen.FullScreen = value;
            Prefs.Set(OptionKeys.FullScreen, value ? 1 : 0);
        }
    }

    public Texture? GetInventarWeaponsTex(int itemId) => Zolt.RM.WeaponInItsSkin(itemId);

    void CMD_settutorial(string[] words)
    {
        if (GUIConsole.IsComplete(words, "settutorial NUMBER")) Prefs.Set(TutorialController.Progress, TryConvert.ToInt32(words[1]));
    }
}
