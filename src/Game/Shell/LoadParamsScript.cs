using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Leads from the start of the program into the main menu, at first into the tutorial.</summary>
public partial class LoadParamsScript : Component
{
    public const string Version = "0.2";
    public const int Build = 131;

    const int TutorialNotBegun = -2;
    const int MissionSettings = 32;

    /// <summary>The window was opened with a size that the player asked for: the stored one doesn't change it.</summary>
    public static bool KeepsWindowSize { get; set; }

    protected override void OnCreate() => Zolt.OH?.BeginLoading();

    protected override void OnStart()
    {
        Sound.Volume = Prefs.Float(OptionKeys.Sound, 1);
        if (Zolt.MM is { } music) music.maxVolume = Prefs.Float(OptionKeys.Music, 1);
        if (Zolt.OH is { } application)
        {
            if (Screen.Sizes is { Count: > 1 } sizes) application.screenResolution = sizes[Math.Clamp(Prefs.Int(OptionKeys.Size, 1), 0, sizes.Count - 1)];
            if (Prefs.Has(OptionKeys.Size) && !KeepsWindowSize && !Screen.FullScreen) Screen.SetSize(application.screenResolution.Width, application.screenResolution.Height);
            if (Prefs.Int(OptionKeys.FullScreen) == 1 && !KeepsWindowSize && !Screen.FullScreen) application.fullScreen = true;
            application.hideChat = Prefs.Int(OptionKeys.HideChat) == 1;
        }
        Log.Info($"ver. {Version}.{Build} R{Zolt.SS?.assetRevision}");
        Log.Info($"Device Tier: {Screen.Tier}");
    }

    /// <summary>The player is signed in: asks the game server for all that is his.</summary>
    public virtual void LoadDataFromNetwork()
    {
        Zolt.MM?.ChangeMusic(0);
        Zolt.OH?.BeginLoading(Localize.ui_loading_data);
        Zolt.SS?.LoadPlayersParams(Object, nameof(ParamsLoaded));
    }

    /// <summary>The reply has been read: brings everything onto the machine that the game needs.</summary>
    void LoadGameData()
    {
        Zolt.SN?.InitPayments();
        Log.Info("MainMenu");
        Zolt.SS?.DownloadGameData(true, LoadFirstScene);
    }

    public void LoadFirstScene()
    {
        if (!this.IsAlive) return;                       // an error page has taken the place of this scene
        if (Zolt.SN is { isPriceReady: false })
        {
            Log.Info("Price not ready - wait");
            Run(WaitForPrices());
        }
        else if (Prefs.Int(TutorialController.Progress, TutorialNotBegun) >= TutorialController.Begun) Scenes.Load(SceneNames.Menu);
        else StartTutorial();
    }

    IEnumerator WaitForPrices()
    {
        while (Zolt.SN is { isPriceReady: false }) yield return null;
        LoadFirstScene();
    }

    /// <summary>A mission in a room without anybody else.</summary>
    static void StartTutorial()
    {
        if (Zolt.OH is not { } application) return;
        application.BeginLoading();
        Zolt.SS?.require("Assets2");
        application.tempMap = new ObjectsHolderScript.TempMap
        {
            mapName = SceneNames.Tutorial,
            GameType = GameType.mission,
            missionId = 1,
            missionType = MissionType.reachTheExit,
            missionConfig = new int[MissionSettings],
        };
        OnlineManager.SetPlayerCustomProps();
        Net.Client.OfflineMode = true;
        Net.SetTargets(application.Object);
        Net.Client.JoinOrCreate(SceneNames.Tutorial, new RoomOptions
        {
            MaxPlayers = 1,
            Properties = new() { [RoomKeys.Map] = -1L },
            LobbyKeys = [RoomKeys.Map, RoomKeys.Password],
            PublishUserIds = true,
        });
    }
}
