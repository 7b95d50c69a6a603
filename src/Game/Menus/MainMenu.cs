using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The menu between battles: who the player is, and the way into a world.</summary>
public class MainMenu : TeskMenu
{
    const string MapKey = "menu.map";

    public required Label playerName, level;

    /// <summary>What has been gained within the level and what it takes, in words and as a bar.</summary>
    public required Label gained;
    public required ProgressBar experience;

    /// <summary>Where the player's figure stands.</summary>
    public required SceneObject roomCharacter;

    Camera? _roomCamera;

    /// <summary>The one that films what is behind the page shown now; all others are off.</summary>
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

    /// <summary>The world that the player chose last, the next time too.</summary>
    public static int ChosenMap => Prefs.Int(MapKey);

    protected override void OnStart()
    {
        Zolt.MM?.ChangeMusic(0);
        Zolt.SS?.require("Assets5", onPlayerModelsLoaded);
        Zolt.OH?.FillFriendsRating();
        Zolt.IS?.resetInventory();
        Show();
        Zolt.OH?.EndLoading();
    }

    protected override void OnUpdate()
    {
        if (!Input.Typing && Input.Pressed(Key.Escape)) GoBack();
    }

    /// <summary>Out of the top dialog, else out of the tab, else out of the game.</summary>
    void GoBack()
    {
        if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
        else if (head.currentTab is not null) head.CloseAndPop();
        else Find<ExitMenu>("dialog_exit").Object.ActiveSelf = true;
    }

    void onPlayerModelsLoaded()
    {
        if (!this.IsAlive || Zolt.IS?.GetPlayerModel() is not { } figure) return;
        figure.Add(new WeaponInHand());
        roomCharacter.Add(figure);
        ApplyDress();
    }

    void UpdateChar() => ApplyDress();

    /// <summary>Shows the player's figure as he has dressed it.</summary>
    void ApplyDress()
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

    void UpdateName() => Show();
    void OnLocalize() => Show();

    void Show()
    {
        if (Zolt.GPS is not { } profile) return;
        playerName.Text = profile.playerName.Length > 0 ? Markup.Strip(profile.playerName) : Localize.T("ui_guest");
        level.Text = Localize.Format("ui_menu_level", profile.playerLevel, profile.playerRating);
        var (reached, experienced) = (profile.playerLevelIndex, profile.playerExp);
        gained.Text = $"{ObjectsHolderScript.GetExpFromLevelUp(reached, experienced)} / {ObjectsHolderScript.GetExpToLevelUp(reached, experienced)}";
        experience.Value = ObjectsHolderScript.GetExpToLevelUpAlpha(reached, experienced);
    }

    public void onMapChosen(int number) => Prefs.Set(MapKey, number);

    /// <summary>Enters the chosen world alone.</summary>
    public void onPlayClick()
    {
        if (Zolt.OH is not { } application || application.findMapInfo(ChosenMap) is not { } chosen) return;
        application.BeginLoading();
        application.tempMap = new ObjectsHolderScript.TempMap { mapName = chosen.sceneName, GameType = GameType.shooter };
        Net.Client.OfflineMode = true;
        Net.SetTargets(application.Object);
        var room = new RoomOptions { MaxPlayers = 1, Properties = new() { ["m"] = (long)ChosenMap }, LobbyKeys = ["m"] };
        Net.Client.JoinOrCreate(chosen.sceneName, room);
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
