using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>All ways to play; each starts a battle of its kind. It also says which one the home page proposes.</summary>
public sealed class OnlineMenu : Component
{
    public const string PageName = "play_menu";

    const int FirstLevelsWithoutChange = 3;
    const float modeDelay = 960;

    int _currentMode = -1;
    float nextMode;

    /// <summary>The first two are proposed in turns.</summary>
    public OnlineModePlay[] Gamemodes = [];

    public required Label onlineLabel;

    /// <summary>Names the player's region, on the button that chooses another one.</summary>
    public required Label regionLabel;

    protected override void OnEnable()
    {
        OnlineManager.instance?.ConnectSilent();
        ShowMaps();                      // the language may have changed since
    }

    [Hears(Messages.LanguageChanged)]
    void ShowMaps()
    {
        foreach (var tile in Gamemodes) tile.maps.Text = $"{Localize.T("ui_gametypemaps")} {Zolt.OH?.findMaps(tile.mode, false).Length ?? 0}";
    }

    protected override void OnUpdate()
    {
        onlineLabel.Text = Net.Client.PlayersOnline is > 0 and var players ? Localize.Format("onl_players_online", players) : "";
        regionLabel.Text = Localize.Format("ui_chooseserverbutton", OnlineManager.PreferredRegion);
    }

    /// <summary>Beginners see the first one; later it changes by the server's clock, for one half of the players against the other.</summary>
    public OnlineModePlay getCurrentMode()
    {
        if (Zolt.GPS is not { useMatchMake: true } profile || Zolt.SS is not { } server) return Gamemodes[0];
        if (Time.Now > nextMode) (_currentMode, nextMode) = (-1, Time.Now + modeDelay);
        if (profile.playerLevelIndex < FirstLevelsWithoutChange) _currentMode = 0;
        if (_currentMode == -1) _currentMode = (server.serverId + server.GetUTC() / (int)modeDelay) & 1;
        return Gamemodes[_currentMode];
    }

    public void onGameTypeClick()
    {
        if (Button.Current?.Object.GetAbove<OnlineModePlay>() is { } tile && Gamemodes.Contains(tile)) Play(tile.mode);
    }

    /// <summary>Plays any of the ways, drawn by chance.</summary>
    public void onMatchMake() => QuickPlay(Chance.OneOf(Gamemodes).mode);

    // ---- rooms and regions ----

    public void onFriedsGame() => TeskMenu.OpenTab(FriendsLobbyMenu.PageName);
    public void onSelectRegion() => TeskUI.FindAndOpenDialog(SelectServerDialog.ObjectName);

    /// <summary>A room of his own, which waits for him to begin.</summary>
    public void onCreateServer()
    {
        if (TeskUI.FindAndOpenDialog<NewServerDialog>(NewServerDialog.ObjectName) is not { } dialog) return;
        dialog.cb = () => OnlineManager.instance?.createPrivate(Zolt.GPS?.playerName ?? "", dialog.getGameType(), dialog.getPWD(), dialog.isSpectator, [], dialog.getMap());
    }

    // ---- battles ----

    /// <summary>Begins a battle; a last-man one is entered with a set of weapons, which is offered to players who have none.</summary>
    public static void Play(GameType mode)
    {
        var needsSet = mode == GameType.battleRoyale && TeskMenu.instance is MainMenu { noShowDialog: false } && Zolt.GPS?.CheckTimeArendaWeapon() == false;
        if (needsSet) TeskUI.FindAndOpenDialog(BuyStartSetDialog.ObjectName);
        else QuickPlay(mode);
    }

    static void QuickPlay(GameType mode) => OnlineManager.instance?.QuickPlay(mode);
}
