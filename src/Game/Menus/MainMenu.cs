using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The menu between battles: the yard with the player's figure, what greets him there, and the way back out of every page.</summary>
public class MainMenu : TeskMenu
{
    Camera? _roomCamera;

    /// <summary>Where the player's figure stands.</summary>
    public required SceneObject roomCharacter;

    /// <summary>A last-man battle begins without asking for its set of weapons.</summary>
    public bool noShowDialog;

    /// <summary>The camera that films what is behind the page shown now; all others are off.</summary>
    public Camera? roomCamera
    {
        get => _roomCamera;
        set
        {
            if (_roomCamera == value) return;
            if (_roomCamera.IsAlive) _roomCamera.Object.ActiveSelf = false;
            value?.Object.ActiveSelf = true;
            _roomCamera = value;
        }
    }

    protected override void OnStart()
    {
        Zolt.MM?.ChangeMusic(0);
        Zolt.SS?.require("Assets5", onPlayerModelsLoaded);
        Zolt.OH?.EndLoading();
        Zolt.IS?.resetInventory();
        if (Zolt.GPS is { } profile) Greet(profile);
        if (Zolt.GPS?.clan is not null) Clans.Refresh(static answer => Clans.TakeOwn(answer), force: false);
        if (ServerAddresses.Current.RestoredFrom is { } day)
        {
            ServerAddresses.Current = ServerAddresses.Current with { RestoredFrom = null };
            TeskUI.MessageBox(Localize.Format("ui_progress_restored", day));
        }
        Zolt.OH?.FillFriendsRating();
    }

    /// <summary>The gift of the day, and above it the question for his name, which a newcomer answers first.</summary>
    static void Greet(GameParamsScript profile)
    {
        if (Zolt.OH?.lastTempMap is { } battle && !RateappDialog.OpenIfDue()) OfferGifts(profile, battle);
        if (Zolt.OH?.lastTempMap is { GameType: GameType.mission, mapName: not SceneNames.Tutorial, endGameStats.endGameType: EndGameType.win }) OpenTab(MissionsMenu.PageName);
        if (profile is { bonusCollected: 0, bonusDay: > 0 })
        {
            ZoltAnalytics.SendStat($"bonusDay{profile.bonusDay}");
            ShowDaily();
        }
        if (profile is { playerId: > 0, playerName: "" }) TeskUI.FindAndOpenDialog("dialog_name");
    }

    /// <summary>Called after a battle that was played to its end; a player who has won well is left in peace every other time.</summary>
    static void OfferGifts(GameParamsScript profile, ObjectsHolderScript.TempMap battle)
    {
        if (battle is { Id: ObjectsHolderScript.TempMap.NoMap } or { mapName: SceneNames.Tutorial }) return;
        var end = battle.endGameStats;
        var hasWonWell = end.endGameType == EndGameType.win && end.deltaFrags > end.deadTimes && profile is { isVIP: false, playerVoices: < 1 };
        if (end.endGameType != EndGameType.exit && RevarderVideoDialog.IsDue && !(hasWonWell && Chance.Of(0.5f))) TeskUI.FindAndOpenDialog(RevarderVideoDialog.ObjectName);
        else XADS.PlaySkip(profile.deltaVideoTime);
    }

    public static void ShowDaily() => OpenTab(DailyBonusMenu.PageName);

    public static void OpenClanMenu() => OpenTab(Zolt.GPS?.clan is null ? FindClanMenu.PageName : MyClanMenu.PageName);

    protected override void OnUpdate()
    {
        Zolt.OH?.UpdateFriendList();                     // marks the way to the friends if somebody has asked to be one meanwhile
        if (!Input.Typing && Input.Pressed(Key.Escape)) GoBack();
    }

    /// <summary>Closes what lies on top: the small menu, a dialog or a tab; where there is none it asks whether to end the game.</summary>
    void GoBack()
    {
        if (Object.Find(BurgerPopup.ObjectName) is { Active: true } popup)
        {
            popup.ActiveSelf = false;
            return;
        }
        if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
        else if (head.currentTab is not null) head.CloseAndPop();
        else Find<ExitMenu>(ExitMenu.ObjectName).Object.ActiveSelf = true;
    }

    // ---- the player's figure ----

    void onPlayerModelsLoaded()
    {
        if (!this.IsAlive || Zolt.IS?.GetPlayerModel() is not { } figure) return;
        figure.Add(new ShownWeapon());
        roomCharacter.Add(figure);
        ApplyDress();
    }

    [Hears(Messages.CharacterChanged)] void UpdateChar() => ApplyDress();

    /// <summary>Shows the player's figure as he has dressed it.</summary>
    public void ApplyDress()
    {
        if (Zolt.GPS is { } profile) ApplyDress(profile.playerSkin, profile.playerClothes);
    }

    /// <summary>Shows it in anything else, to try it on.</summary>
    public void ApplyDress(int playerSkin, int[] tempClothes)
    {
        if (roomCharacter.Children is not [var model, ..]) return;
        model.Send(Messages.Dress, DressScript.Text(playerSkin, tempClothes));
        GameUtils.SetChildLayersRecursively(roomCharacter.Transform, "MenuRoom");
    }

    // ---- for the console ----

    void CMD_rated(string[] words)
    {
        Zolt.GPS?.playerRating = 0;
        Log.Info("playerRating = 0");
    }

    void CMD_opendlg(string[] words)
    {
        if (GUIConsole.IsComplete(words, "opendlg NAME")) TeskUI.FindAndOpenDialog(words[1]);
    }
}
