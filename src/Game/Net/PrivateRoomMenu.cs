using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The lobby of a room whose battle has not begun: who is there, on which side, and how long it still takes.</summary>
/// <remarks>Naming the map to the room starts the battle for all.</remarks>
public partial class PrivateRoomMenu : Component
{
    const int WatchersTeam = -2;

    /// <summary>Seconds after a battle could have begun: by then it is clear that its master doesn't want it to.</summary>
    const float Overdue = 10;

    public required RowList list;

    /// <summary>A player's row: his "name", his "rating" and the badge of its "league", his "side", and "own" to mark the one at this machine.</summary>
    public required Template rowPrefab;

    /// <summary>What is played, and where.</summary>
    public required Label title;

    public required Label playersCount, timerLabel;

    /// <summary>The seats that are taken, by people and bots.</summary>
    public required ProgressBar seats;

    /// <summary>One for each side; they are shown where sides fight.</summary>
    public Button[] joinButtons = [];

    /// <summary>Shown to the player who made the room.</summary>
    public SceneObject? startButton, inviteButton;

    RoomName name;
    int mapIndex = -1;

    /// <summary>Maps that were chosen here before. A master who changes his mind a thousand times a second has nobody fetch them each time.</summary>
    readonly HashSet<int> fetched = [];

    /// <summary>People and bots together, without those who only watch.</summary>
    int maxPlayer;

    /// <summary>Since when there are enough players.</summary>
    float? enoughSince;

    static int Fighters => Net.Client.Players.Count(static player => !RoomPlayers.Watches(player));

    /// <summary>The players fight on two sides. Against bots all people are on one.</summary>
    bool HasSides => BattleControllerScript.GameModeFromGameType(name.Type) == GameMode.teams && name.SubType != SubGameType.botpve;

    protected override void OnCreate()
    {
        Net.AddTarget(Object);
        Net.Client.EventRaised += HearEvent;
    }

    protected override void OnDestroy()
    {
        Net.RemoveTarget(Object);
        Net.Client.EventRaised -= HearEvent;
    }

    protected override void OnStart()
    {
        Zolt.OH?.EndLoading();
        if (Net.Client.Room is not { } room || Zolt.GPS is not { } profile)
        {
            onBack();                                    // the link was lost on the way here
            return;
        }
        name = RoomName.Read(room.Name);
        wait = LobbyWait.For(name.Type, name.SubType == SubGameType.closed, profile);
        maxPlayer = (name.SubType == SubGameType.botpve ? 2 : 1) * room.MaxPlayers - (room.Properties.ContainsKey(RoomKeys.Spectator) ? 1 : 0);
        // The password is taken away when the room is opened to others; a player who was invited before that still belongs to the squad.
        if (name.SubType == SubGameType.squad && (room.Properties.ContainsKey(RoomKeys.Password) || OnlineManager.KnowsInvitation(room.Name)))
            Net.Client.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Red);
        var watches = RoomPlayers.Watches(Net.Client.LocalPlayer);
        if (watches) Net.Client.LocalPlayer.Write(RoomKeys.Team, WatchersTeam);
        foreach (var button in joinButtons) button.Object.ActiveSelf = HasSides && !watches;
        TakeChanges(room.Properties);
        BeginMastersWork(room);
        if (name.SubType != SubGameType.closed) Run(_Publish());
        ShowPlayers();
        Zolt.SS?.require("Assets2");                     // the badges
    }

    protected override void OnUpdate()
    {
        if (!Input.Typing && Input.Pressed(Key.Escape))
        {
            if (ModalPanel.currentDialog is { } dialog) dialog.OnEscape();
            else onBack();
            return;
        }
        if (Net.Client.Room is not { } room) return;
        enoughSince = Net.Client.Players.Count >= wait.Players ? enoughSince ?? Time.Real : null;
        if (haveChanged) TellRating(room);
        if (Net.Client.IsMaster && IsWaiting(room)) Autostart(room);
        startButton?.ActiveSelf = _canStart && (BotsFillSeats || Fighters >= wait.Players);
        inviteButton?.ActiveSelf = _canStart;
        timerLabel.Text = startButton is { ActiveSelf: true } ? "" : WhatIsAwaited(room);
    }

    string WhatIsAwaited(Room room)
    {
        if (!IsWaiting(room)) return Localize.ui_wait_load_map;
        if (SecondsLeft(room) is { } left) return $"{Localize.ui_game_will_start} {MathF.Ceiling(Math.Clamp(left, 0, wait.Seconds))}";
        if (BotSeats(room) > 0) return Localize.T("ui_lobby_bots_come");
        if (BotsFillSeats || Fighters < wait.Players) return Localize.ui_competwaitplayers;
        return Localize.T(IsLopsided() ? "ui_lobby_lopsided" : "ui_lobby_host");
    }

    static bool IsWaiting(Room room) => ObjectsHolderScript.MapOf(room) == ObjectsHolderScript.TempMap.NoMap;

    static float? SecondsLeft(Room room) => room.TryGet(RoomKeys.Deadline, out float deadline) ? deadline - (float)Net.Client.ServerTime : null;

    /// <summary>Seats of people, and those that bots will have.</summary>
    int Taken(Room room) => Math.Min(maxPlayer, Fighters + BotSeats(room));

    int BotSeats(Room room) => room.TryGet(RoomKeys.BotSeats, out int bots) ? Math.Clamp(bots, 0, Math.Max(0, maxPlayer - Fighters)) : 0;

    static int TeamOf(Player player) => player.TryGet(RoomKeys.Team, out int team) ? team : -1;
    static int RatingOf(Player player) => player.TryGet(RoomKeys.PlayerRating, out short rating) ? rating : 0;

    public void onBack()
    {
        if (Net.Client.Room is { } room && IsWaiting(room) && Time.Real - enoughSince > wait.Seconds + Overdue) OnlineManager.AvoidLobbies();
        Zolt.OH?.LeaveToMenu();
    }

    public void OnJoinTeam()
    {
        if (Array.IndexOf(joinButtons, Button.Current) is >= 0 and var team) Net.Client.LocalPlayer.Write(RoomKeys.Team, team);
    }

    /// <summary>Friends are asked in their menus, and their seats are kept. Others still need the password, if there is one.</summary>
    public void onInvite()
    {
        if (Net.Client.Room is { } room) InviteOnlineDialog.Open(FreeSeats(room) + 1, ids => Invite(room, ids));
    }

    static int FreeSeats(Room room) => room.MaxPlayers - Net.Client.Players.Count - room.Reserved.Length;

    static void Invite(Room room, string[] chosen)
    {
        var value = room.Properties.GetValueOrDefault(RoomKeys.Password);
        string[] invited = [.. RoomPassword.Invited(value).Union(chosen.Except([Net.Client.LocalPlayer.UserId]))];
        room.Write(new PropertyTable
        {
            [RoomKeys.Password] = RoomPassword.Invite(RoomPassword.Read(value, out _), invited),
            [RoomKeys.Inviter] = RoomPlayers.NameOf(Net.Client.LocalPlayer),
        });
        room.Reserved = [.. room.Reserved.Union(chosen).Except(Net.Client.Players.Select(static player => player.UserId))];
    }

    // ---- what the room tells ----

    void HearEvent(RoomEvent raised)
    {
        if (raised.Code == BattleControllerScript.SETTEAM_EVENT) BattleControllerScript.HearTeam(raised);
    }

    void OnRoomProperties(PropertyTable changes)
    {
        TakeChanges(changes);
        if (changes.ContainsKey(RoomKeys.BotSeats)) ShowPlayers();
    }

    void TakeChanges(IReadOnlyDictionary<string, object?> changes)
    {
        if (changes.GetValueOrDefault(RoomKeys.NextMap) is int chosen && Zolt.OH?.findMapInfo(chosen) is { } next)
        {
            mapIndex = chosen;
            if (fetched.Add(chosen)) Zolt.SS?.downloadMap(next.sceneName);           // so that nobody waits for the map later
        }
        ShowTitle();
        if (changes.ContainsKey(RoomKeys.Map)) Zolt.OH?.StartGameLevel();
    }

    void OnPlayerJoined(Player player)
    {
        ShowPlayers();
        haveChanged = true;
    }

    void OnPlayerLeft(Player player)
    {
        ShowPlayers();
        haveChanged = true;              // or the rating that he claims would keep the others' friends out after him
    }

    void OnPlayerProperties(PlayerChange change) => ShowPlayers();

    void OnMasterChanged(Player? master)
    {
        if (master is not { IsLocal: true } || Net.Client.Room is not { } room || !IsWaiting(room)) return;
        if (name.SubType is not (SubGameType.closed or SubGameType.squad)) LetAllIn(room);           // the last master may have locked them out
        BeginMastersWork(room);
    }

    void OnLinkLost()
    {
        Zolt.GPS?.printMessage(Localize.T("ui_endbattledisconnectlabel"), Theme.Current.Danger);
        onBack();
    }

    // ---- what is shown ----

    [Hears(Messages.LanguageChanged)]
    void ShowTitle()
    {
        var names = new[] { Localize.gameTypeStr.ElementAtOrDefault((int)name.Type), Localize.buildinMapName.ElementAtOrDefault(mapIndex) };
        title.Text = string.Join("  -  ", names.Where(name => !string.IsNullOrEmpty(name)));
    }

    void ShowCount()
    {
        if (Net.Client.Room is not { } room) return;
        playersCount.Text = maxPlayer > 0 ? $"{Taken(room)}/{maxPlayer}" : $"{Net.Client.Players.Count}";
        seats.Value = maxPlayer > 0 ? (float)Taken(room) / maxPlayer : 0;
    }

    /// <summary>The last row is that of all bots.</summary>
    [Hears(Messages.BundleLoaded)]
    void ShowPlayers()
    {
        ShowCount();
        var own = TeamOf(Net.Client.LocalPlayer);
        foreach (var (team, button) in joinButtons.Index()) button.Enabled = team != own;
        var bots = Net.Client.Room is { } room ? BotSeats(room) : 0;
        IEnumerable<Player?> rows = Net.Client.Players;
        list.Refresh(rowPrefab, bots > 0 ? rows.Append(null) : rows, (row, player) =>
        {
            row.Child("name")?.Get<Label>()?.Text = player is null ? Localize.Format("ui_lobby_bots", bots) : RoomPlayers.NameOf(player);
            row.Child("rating")?.Get<Label>()?.Text = player is null ? "" : $"{RatingOf(player)}";
            row.Child("league")?.Get<Picture>()?.Texture = player is null ? null : Zolt.RM.ligaTexForRating(RatingOf(player));
            row.Child("own")?.ActiveSelf = player is { IsLocal: true };
            if (row.Child("side")?.Get<Sprite>() is not { } side) return;
            side.Object.ActiveSelf = HasSides && player is not null && TeamOf(player) >= 0;
            side.Color = player is null ? Color.White : BattleControllerScript.sideColor.ElementAtOrDefault(TeamOf(player));
        });
    }
}
