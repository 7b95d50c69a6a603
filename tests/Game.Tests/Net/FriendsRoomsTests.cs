using Vantor.Content;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game.Tests;

/// <summary>The page with the rooms of friends.</summary>
public sealed class FriendsRoomsTests : AmongGuests
{
    const int Own = 1, Friend = 7;

    readonly ObjectsHolderScript application = new();
    readonly GameParamsScript profile = new();
    readonly FriendsLobbyMenu menu;

    public FriendsRoomsTests()
    {
        Zolt.SS = null;
        Assets.Register("MainMenu", () => new SceneObject("MainMenu"));          // the real one has a manager of its own
        var manager = new OnlineManager { popup = new ModalChild() };
        var list = Kit.List("rooms", 0, 0, 300, 300, 40);
        SceneObject find = Kit.Input("find", "", 0, 0, 200), add = Kit.Button("add", "", 0, 0), row = Kit.Button("row", "", 0, 0), locked = Kit.At("locked", 0, 0);
        var picture = Kit.At("picture", 0, 0).With(new EntryPicture());
        row.Holding(locked, picture).With(new RoomItem { title = new(), nnplayers = new(), friends = new(), mode = picture.Part<EntryPicture>(), locked = locked });
        menu = new FriendsLobbyMenu
        {
            container = list.Part<RowList>(), itemPrefab = new Template(row), findLabel = find.Part<TextInput>(), friendsInGame = new(), buttonAddFriends = add,
        };
        Scenes.Add(new SceneObject("managers") { Parts = { application, profile, manager, new SceneObject("popup") { ActiveSelf = false, Parts = { manager.popup } } } });
        Frames(1);
        (profile.playerId, profile.playerRating, profile.maximumRatingDist) = (Own, 1000, 100);
        application.friends.Add(new FriendRecord { id = Friend, name = "Rook", friendType = FriendRecord.Friend });
        Connect($"{Own}");
        Until(() => Net.Client.InLobby);
        Scenes.Add(new SceneObject("page") { Parts = { menu, list, find, add } });
    }

    void Host(int id, string room, object? password = null, int rating = 1000, bool open = true, bool visible = true)
    {
        var host = Welcome($"{id}");
        var properties = new PropertyTable { [RoomKeys.Rating] = rating };
        if (password is not null) properties[RoomKeys.Password] = password;
        host.JoinOrCreate(room, new RoomOptions { MaxPlayers = 4, Open = open, Visible = visible, LobbyKeys = [RoomKeys.Password, RoomKeys.Rating], LockKey = RoomKeys.Password, Properties = properties });
        Until(() => host.Room is not null);
    }

    IEnumerable<RoomItem> Rows => Layout.ActiveChildren(menu.container.Rows).Select(static row => row.Part<RoomItem>());
    string[] Titles => [.. Rows.Select(static row => row.title.Text).Order()];

    /// <summary>Six signs before a name say what is played: "2" begins all those of everyone for himself.</summary>
    [Fact]
    public void A_search_looks_at_the_names_alone_and_finds_strangers_too()
    {
        Host(Friend, "20AAAARook");
        Host(8, "20AAAAteam 2");
        Host(9, "20AAAAclosed 2", open: false);
        Until(() => Titles is ["Rook"]);
        menu.findLabel.Value = "2";
        Until(() => Titles is ["team 2"]);
        menu.findLabel.Value = "";
        Until(() => Titles is ["Rook"]);
        application.friends[0].friendType = FriendRecord.Rejected;           // no friend of his any more
        Zolt.SendMonoMessage(Messages.FriendsChanged);
        OnlineManager.instance!.CreateRoomList();
        Until(() => Titles is []);
    }

    /// <summary>Where a friend plays he is asked all the same.</summary>
    [Fact]
    public void Strangers_who_are_refused_wait_twice_as_long_each_time()
    {
        Scenes.Add(new SceneObject("ui") { Parts = { new TeskUI(), Dialogs.Message() } });
        for (var stranger = 10; stranger < 14; stranger++) Host(stranger, $"20AAAA{stranger}", new object?[] { Own, "" });
        Until(() => OnlineManager.instance is { rooms.Length: 4 });
        var first = Refuse();
        Assert.Equal([2 * first, 4 * first], [Refuse(), Refuse()]);

        Until(() => ModalPanel.currentDialog is not null);
        Host(Friend, "20AAAARook", new object?[] { Own, "" });
        Until(() => Array.Exists(OnlineManager.instance!.rooms, static room => room.gameWithFriends));
        ModalPanel.currentDialog!.OnEscape();
        Assert.InRange(NextQuestion(), 0, 1);            // the next stranger would wait eight times as long as the first

        // How long the next one waits after it, in steps of five seconds.
        double Refuse()
        {
            NextQuestion();
            ModalPanel.currentDialog!.OnEscape();
            return NextQuestion();
        }

        double NextQuestion()
        {
            var since = Time.Now;
            Until(static () => ModalPanel.currentDialog is not null);
            return Math.Round((Time.Now - since) / 5);
        }
    }

    /// <summary>Everybody can come into an open clan, and call its members into one room after the other. A friend he is only as long as one likes.</summary>
    [Theory, InlineData(20, true), InlineData(Friend, false)]
    public void Whoever_is_only_of_the_same_clan_calls_nobody_without_end(int caller, bool waits)
    {
        const int calls = 5;
        Scenes.Add(new SceneObject("ui") { Parts = { new TeskUI(), Dialogs.Message() } });
        application.shownMembers = [new() { id = caller }];
        var refusedAt = 0f;
        for (var call = 0; call < calls; call++)
        {
            Host(caller, $"20AAAA{caller} {call}", new object?[] { Own, "" });
            Until(() =>
            {
                application.FindFriends();
                return OnlineManager.instance!.rooms is [{ gameWithFriends: true }];
            });
            Until(static () => ModalPanel.currentDialog is not null);
            if (call == calls - 1) break;
            ModalPanel.currentDialog!.OnEscape();
            refusedAt = Time.Now;
            guests[0].Dispose();
            guests.Clear();
            Until(() => OnlineManager.instance!.rooms is []);
        }
        Assert.Equal(waits, Time.Now - refusedAt > 30);          // twice as long, unless he first asked before the game knew him
    }

    /// <summary>An invited player needs no password; nobody has told him one.</summary>
    [Theory]
    [InlineData("word", false, 1000, false)]
    [InlineData("word", true, 1000, true)]
    [InlineData("", false, 1000, true)]
    [InlineData("", false, 1101, false)]                 // too strong for him in a battle for points
    public void A_click_leads_into_a_room_that_is_open_to_the_player(string password, bool isInvited, int rating, bool enters)
    {
        object? value = isInvited ? new object?[] { Own, password } : password == "" ? null : password;
        Host(Friend, "70AAAARook", value, rating);
        Until(() => Rows.Any());
        Rows.First().Object.Send("OnClick");
        if (enters) Until(() => Net.Client.InRoom);
        else
        {
            Frames(50);
            Assert.False(Net.Client.InRoom);
        }
    }

    /// <summary>He does so on a second link, and then chooses the room from the list or lets the game look for one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_into_rooms_without_end_is_told_to_wait(bool searches)
    {
        const string room = "20AAAARook";
        using var web = new ContentServer();
        web.Files["/mainScript.php"] = "[]"u8.ToArray();
        Host(Friend, room);
        Until(() => Rows.Any());
        var (second, refused) = (Welcome($"{Own}"), false);
        second.Told += (notice, _) => refused |= notice == Notice.JoinFailed;
        Until(() => Knock() && refused);
        if (searches)
        {
            Scenes.Add(new SceneObject("server") { Parts = { new ServerScript { phpServer = web.Address } } });
            Frames(1);
            OnlineManager.instance!.QuickPlay(GameType.shooter);
            Patience.Until(static () => Net.Client.State == LinkState.Joining, static () => Runtime.Frame(0.02f));          // the server's answer comes through a socket
        }
        else Rows.First().Object.Send("OnClick");
        Until(() => Knock() && profile.MessagesStrs.Exists(static said => said.message == Localize.T("rooms_too_often")));
        Frames(1);
        Assert.False(OnlineManager.instance!.isMatching);

        bool Knock()
        {
            if (second.InRoom) second.Leave();
            else if (second.InLobby) second.Join(room);
            return true;
        }
    }

    /// <summary>All seats of these rooms are kept for others, and no list tells it.</summary>
    [Fact]
    public void Who_is_turned_away_again_and_again_plays_in_a_room_of_his_own()
    {
        const int traps = 150;
        using var web = new ContentServer();
        web.Files["/mainScript.php"] = "[]"u8.ToArray();
        for (var i = 0; i < traps; i++) Welcome($"{100 + i}").JoinOrCreate($"20AAAA{i}", new RoomOptions { MaxPlayers = 4, Reserved = ["7", "8", "9"] });
        Until(static () => Net.Client.Rooms.Count == traps);
        (profile.useMatchMake, profile.allowedRatingsList) = (false, [7, 7, 7]);
        var refused = 0;
        Net.Client.Told += Count;
        Scenes.Add(new SceneObject("server") { Parts = { new ServerScript { phpServer = web.Address } } });
        Frames(1);
        OnlineManager.instance!.QuickPlay(GameType.shooter);
        Patience.Until(static () => Net.Client.InRoom, () => Frame(0.1f));           // the server's answers come through a socket
        Net.Client.Told -= Count;
        Assert.InRange(refused, 1, traps - 1);

        void Count(Notice notice, object? argument) => refused += notice == Notice.JoinFailed ? 1 : 0;
    }

    [Fact]
    public void Who_types_the_password_comes_in()
    {
        Host(Friend, "20AAAARook", "word");
        Until(() => Rows.Any());
        var dialog = new PasswordDialog { room = Rows.First().room!, input = new TextInput() };
        Scenes.Add(new SceneObject("dialog") { Parts = { dialog, dialog.input } });
        Type("guess");
        Until(() => profile.MessagesStrs.Exists(static said => said.message == Localize.T("ui_password_wrong")));
        Assert.True(Net.Client.InLobby);
        OnlineManager.instance!.CreateRoomList();
        Assert.False(OnlineManager.instance.rooms.Single().isAvoided);           // a war that waits for him would else be fought without him
        Type("word");
        Until(() => Net.Client.InRoom);

        void Type(string word)
        {
            dialog.Object.ActiveSelf = true;
            dialog.input.Value = word;
            dialog.OnClick();
        }
    }

    /// <summary>It was open when a task led him there.</summary>
    [Fact]
    public void A_mistyped_password_keeps_nobody_from_a_room_that_he_was_led_to_before()
    {
        Host(Friend, "20AAAARook");
        Until(() => Rows.Any());
        OnlineManager.instance!.PlayTask(new TaskDesc { type = TaskType.killNPlayers });
        Until(() => Net.Client.InRoom);
        Net.Client.Leave();
        guests[0].Room!.Write(RoomKeys.Password, "word");
        Until(() => Net.Client.InLobby && OnlineManager.instance.rooms is [{ roomPassword: "*" }]);
        OnlineManager.instance.joinRoom(OnlineManager.instance.rooms[0] with { roomPassword = "guess" });
        Until(() => profile.MessagesStrs.Exists(static said => said.message == Localize.T("ui_password_wrong")));
        OnlineManager.instance.CreateRoomList();
        Assert.False(OnlineManager.instance.rooms.Single().isAvoided);
    }

    /// <summary>Everybody can reckon what the room of the next war will be called, and hold that name with rooms that no list shows.</summary>
    [Fact]
    public void Hidden_rooms_keep_no_clan_from_its_war()
    {
        const int foe = 2, links = 4;
        Clans.register(new ClanInfo { id = Own, shortName = "WLF" });
        Clans.register(new ClanInfo { id = foe, shortName = "BEA" });
        for (var seed = 0; seed < links; seed++)
            Host(Friend, new RoomName(GameType.clanwar, (int)SubGameType.auto, 0, seed, "WLF - BEA").ToString(), open: false, visible: false);
        for (var press = 0; press < 2; press++)
        {
            var told = profile.MessagesStrs.Count;
            OnlineManager.instance!.PlayClanWar(new() { gameType = GameType.clanwar }, Own, foe, []);
            Until(() => Net.Client.InRoom || profile.MessagesStrs.Count > told);
        }
        Assert.True(Net.Client is { InRoom: true, IsMaster: true });
    }
}
