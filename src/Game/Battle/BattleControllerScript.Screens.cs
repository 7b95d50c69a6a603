using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// What the battle shows over itself, frame by frame, and its lines in the kill feed and the chat.
partial class BattleControllerScript
{
    const int fatalPing = 200;           // ms
    const float BetweenNotices = 2, AimTime = 5;
    const float OnceSideIsTold = 0.3f;   // seconds until the aim is told: of two lines that wait the newer one is shown first

    public UIHUD? hud;

    /// <summary>What the player sees when he presses Escape.</summary>
    public TeskMenuBase? menu;

    /// <summary>The sticks and buttons of the screen, which keys and mouse move too.</summary>
    public TouchController? tc;

    float _laggerInfo;                   // no notice in the chat before

    public HUDDeadTab? deadTab => hud?.deadTab;

    void TakeScreens()
    {
        hud ??= TeskUI.instance?.hud;
        menu ??= TeskUI.instance?.menu;
        hud?.SetLeftHandedMode(Zolt.OH is { lefthanded: true });
        hud?.isVisible = false;
    }

    /// <summary>Every frame of a battle that has begun.</summary>
    void Step()
    {
        if (gameProcess is GameProcess.start or GameProcess.game && Time.Now - _lastRefreshPlayersTable > refreshPlayersTableDeltaTime)
            RebuildPlayersTable(false);
        ParkSilent();
        if (gameProcess == GameProcess.game && Array.Exists(playersInfo, PlaysElsewhere)) EndGame(EndGameType.exit);
        if (ZoltInput.GetKeyDown(BattleKeys.Menu)) PressEscape();
        ShowScreens(Zolt.OH is { isMenu: true });
        if (gameProcess == GameProcess.game && ps is not null && !ps.IsAlive) MissAvatar();
        if (ps is { IsAlive: true, cameraComp.Running: true }) battleCamera?.ActiveSelf = false;
        if (Net.Client.IsMaster && gameProcess is GameProcess.start or GameProcess.game) gameTypeController?.Lead();
        gameTypeController?.InternalUpdate();
        if (gameProcess == GameProcess.game && rules.HasVehicles) TransportRespawnTick();
        speed.CountFrame();
    }

    void ShowScreens(bool isMenu)
    {
        if (gameProcess == GameProcess.game) ps?.paused = isMenu;
        if (hud is null) return;
        hud.isVisible = gameProcess != GameProcess.end && !isMenu && Zolt.OH is not { emptyScreen: true };
        hud.score?.ActiveSelf = isOverForWatcher || ZoltInput.GetKey(BattleKeys.Scores);
        hud.expandedMap?.Object.ActiveSelf = rules.IsOnWideLand && ps is { IsAlive: true, dead: false } && ZoltInput.GetKey(BattleKeys.Map);
    }

    /// <summary>
    /// Works between two rounds, too, and before the player has entered, or a master could lock everybody in: one pause follows the other, or the
    /// battle never begins. The choice of a side has its own way out.
    /// </summary>
    void PressEscape()
    {
        if (menu is null || gameProcess is GameProcess.end or GameProcess.exit) return;
        if (gameProcess == GameProcess.start && TeskUI.currentMenu is { } open && open != menu.Object) return;
        if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
        else if (gameTypeController is { WayOut: not EndGameType.exit }) ExitToMainMenu();            // by way of his result, as the screen tells him
        else menu.Object.ActiveSelf = !menu.Object.ActiveSelf;
    }

    /// <summary>The own avatar is gone without anybody's order: the link has broken, unless it is being mended.</summary>
    void MissAvatar()
    {
        battleCamera?.ActiveSelf = true;
        if (!_rejoin) EndGame(EndGameType.netError);
    }

    /// <summary>Tells the aim of the battle, after the name of the player's side where there are sides.</summary>
    public void TellAim()
    {
        var aim = !BotsFillSeats && rules.AimWithoutBots.Length > 0 ? rules.AimWithoutBots : rules.Aim;
        if (aim.Length > 0) hud?.sm.PushMessage(Localize.T(aim), Color.White, AimTime);
    }

    // ---- lines ----

    /// <summary>Tells everybody who killed whom with what.</summary>
    public void ShowFrag(PlayerScript? killer, PlayerScript? victim, short weaponType)
    {
        var dead = NameOf(victim);
        if (killer is not null && killer != victim)
        {
            hud?.kills?.Add(NameOf(killer), dead, weaponType, ColorOf(killer), ColorOf(victim));
            return;
        }
        hud?.kills?.Add(dead, killer is not null ? Localize.dead_himself : FateOf(victim, weaponType), weaponType, ColorOf(victim), logColor);
    }

    /// <summary>What became of a player whom no other one killed.</summary>
    public string FateOf(PlayerScript? victim, short cause) => cause == (short)WeaponType.Bot ? Localize.dead_by_zombie
        : victim is not null && gameTypeController is { } mode ? mode.FateOf(victim) : Localize.dead_by_nature;

    static string NameOf(PlayerScript? avatar) => avatar?.owner is { } player ? RoomPlayers.NameOf(player) : "";

    /// <summary>The colour of a name: the player's own stands out, others have that of their side, if they have one.</summary>
    Color ColorOf(PlayerScript? avatar)
    {
        if (avatar is { type: Pawn.Local }) return Theme.Current.Accent;
        var hasSide = gameMode == GameMode.teams && avatar is { team: not -1 };
        return hasSide && Zolt.GPS is { } profile ? teamColor[profile.GetNumColor(avatar!.team, -1)] : logColor;
    }

    public bool IsNormPing(int ping) => Math.Abs(ping) <= fatalPing;

    /// <summary>Tells that a player's hits come too late to count.</summary>
    public void LaggerInfo()
    {
        if (_laggerInfo > Time.Now) return;
        _laggerInfo = Time.Now + BetweenNotices;
        Log.Warning(Localize.lagger);
        hud?.chat?.Add(Localize.lagger);
    }
}
