using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The rooms in which friends play; a search finds all open rooms by their names.</summary>
public sealed class FriendsLobbyMenu : Component
{
    public const string PageName = "lobby_menu";

    const int AllTypes = -1, MostRows = 100;
    const float BetweenSearches = 2, fullUpdateDelay = 10;

    int currentGameType = AllTypes;
    float _nextFindUpdate, fullUpdate;
    string _findRoomName = "";
    bool valid;

    /// <summary>What the list shows, in its order.</summary>
    OnlineManager.RoomsInfo[] listed = [];

    public required RowList container;
    public required Template itemPrefab;
    public required TextInput findLabel;

    /// <summary>Says why the list is empty; the button leads a player without friends to some.</summary>
    public required Label friendsInGame;
    public required SceneObject buttonAddFriends;

    /// <summary>One for each way to play, and one for all; its <see cref="IndexItem"/> has the game type.</summary>
    public Toggle[] modes = [];

    /// <summary>The picture of each game type, by its number.</summary>
    public string[] modeSprites = [];

    protected override void OnCreate()
    {
        Net.AddTarget(Object);
        foreach (var mode in modes) mode.Changed.Add(this, nameof(onGameTypeClick));
    }

    protected override void OnDestroy() => Net.RemoveTarget(Object);

    protected override void OnEnable()
    {
        OnlineManager.instance?.ConnectSilent();
        Zolt.OH?.FindFriends();
        valid = false;
    }

    protected override void OnUpdate()
    {
        if (findLabel.Value != _findRoomName && Time.Now > _nextFindUpdate) onFind();
        if (!valid) ShowRooms();
    }

    // ---- what is listed ----

    /// <summary>The fullest first.</summary>
    OnlineManager.RoomsInfo[] selectRoomsFriends() =>
        [.. (OnlineManager.instance?.rooms ?? []).Where(IsWanted).OrderByDescending(static room => room.players).Take(MostRows)];

    bool IsWanted(OnlineManager.RoomsInfo room) =>
        room.isOpen && (currentGameType == AllTypes || (int)room.gameType == currentGameType)
        && (_findRoomName.Length == 0 ? room.gameWithFriends : room.Owner.Contains(_findRoomName, StringComparison.CurrentCultureIgnoreCase));

    void ShowRooms()
    {
        valid = true;
        listed = selectRoomsFriends();
        var hasFriends = Zolt.OH?.friends.Exists(static friend => friend.friendType == FriendRecord.Friend) == true;
        friendsInGame.Text = Localize.T(_findRoomName.Length > 0 ? "ui_room_not_found" : hasFriends ? "ui_friendsnoingame" : "ui_friendsnohave");
        buttonAddFriends.ActiveSelf = _findRoomName.Length == 0 && !hasFriends && listed.Length == 0;
        Write();
    }

    void Write() => container.Refresh(itemPrefab, listed, (row, room) =>
    {
        row.Part<RoomItem>().Show(room, modeSprites.ElementAtOrDefault((int)room.gameType) ?? "");
        row.Get<Button>()?.Clicked.Replace(new Callback(this, nameof(onItemClick)));
    });

    /// <summary>While the same rooms are there they keep their places for a while, so that nobody clicks the wrong one.</summary>
    void OnRoomList()
    {
        if (!Running) return;
        var now = selectRoomsFriends().ToDictionary(static room => room.name);
        if (Time.Now > fullUpdate || now.Count != listed.Length || !listed.All(room => now.ContainsKey(room.name)))
        {
            (valid, fullUpdate) = (false, Time.Now + fullUpdateDelay);
            return;
        }
        listed = [.. listed.Select(room => now[room.name])];
        Write();
    }

    void OnFriends() => OnRoomList();
    [Hears(Messages.FriendsChanged)] void FrindProfilesUpdate() => valid = false;
    [Hears(Messages.LanguageChanged)] void OnLocalize() => valid = false;

    // ---- what can be done ----

    void onGameTypeClick()
    {
        if (Toggle.Current is not { Value: true } lit || lit.Object.Get<IndexItem>() is not { } type) return;
        (currentGameType, valid) = (type.index, false);
        container.View.ResetPosition();
    }

    public void onFind()
    {
        _findRoomName = findLabel.Value;
        _nextFindUpdate = Time.Now + BetweenSearches;
        ShowRooms();
    }

    public void onFindFrinds() => TeskUI.FindAndOpenDialog<FriendsMenu>(FriendsMenu.DialogName)?.OpenSearch();

    public void onMatchMake() => TeskMenu.instance?.head.FindTab<OnlineMenu>(OnlineMenu.PageName)?.onMatchMake();

    /// <summary>A room for friends, who then play on one side against others.</summary>
    public void onInvite() => InviteOnlineDialog.Open(ids =>
        OnlineManager.instance?.createSquad(Zolt.GPS?.playerName ?? "", currentGameType == AllTypes ? GameType.teams : (GameType)currentGameType, ids));

    void onItemClick()
    {
        if (Button.Current?.Object.Get<RoomItem>()?.room is not { } room || room.IsFull || Zolt.GPS is not { } profile) return;
        if (GameRules.Of(room.gameType).PartsFriendsToo && Math.Abs(room.roomRating - profile.playerRating) > profile.maximumRatingDist)
            TeskUI.MessageBox(Localize.T("maximumRatingDist"));
        else if (room.AsksForPassword) OnlineManager.ShowPasswordRequest(room);
        else OnlineManager.instance?.joinRoom(room);
    }
}
