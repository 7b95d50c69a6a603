using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>A room whose battle has not begun.</summary>
public sealed class LobbyTests : AmongGuests
{
    const int Chosen = 1;                        // the only map for this game type

    readonly ObjectsHolderScript application = new() { builtInMaps = [new() { name = "A forest", sceneName = "Forest" }, new() { name = "A desert", sceneName = "Desert", gameTypesFlags = 1 << (int)GameType.shooter | 1 << (int)GameType.teams }] };
    readonly PrivateRoomMenu menu;

    public LobbyTests()
    {
        Zolt.SS = null;
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        Scenes.Add(new SceneObject("profile") { Parts = { new GameParamsScript { minPlayersToStart = 2, waitTimeToStart = 60 } } });
        Frames(1);
        Localize.ui_competwaitplayers = "Waiting";
        var players = Kit.List("players", 0, 0, 300, 300, 40);
        var row = Kit.Box("row", 0, 0, 200, 40);
        row.Add(Kit.Text("name", "", 0, 0));
        menu = new PrivateRoomMenu { list = players.Get<RowList>()!, rowPrefab = new Template(row), title = new Label(), playersCount = new Label(), timerLabel = new Label(), seats = new ProgressBar() };
        Assets.Register("Lobby", () => new SceneObject("Lobby") { Parts = { new SceneObject("ui") { Parts = { menu, players } } } });
        Assets.Register("MainMenu", () => new SceneObject("MainMenu"));
    }

    void Enter(string room, byte players = 4, PropertyTable? properties = null)
    {
        Net.Client.LocalPlayer.Name = "Mira";
        Connect("1");
        Until(() => Net.Client.InLobby);
        Net.Client.JoinOrCreate(room, new RoomOptions { MaxPlayers = players, Properties = properties ?? [] });
        Until(() => Scenes.Current == "Lobby");
        Frames(2);
    }

    RoomClient Invite(string name, int? side = null)
    {
        var guest = Welcome(name);
        guest.LocalPlayer.Name = name;
        if (side is not null) guest.LocalPlayer.Write(RoomKeys.Team, side);
        guest.Join(Net.Client.Room!.Name);
        Until(() => guest.Room is not null && Net.Client.Players.Count == guests.Count + 1);
        return guest;
    }

    /// <summary>Lets somebody else make a room, who then is its master.</summary>
    RoomClient Lead(string room, RoomOptions options)
    {
        var master = Welcome("2");
        master.JoinOrCreate(room, options);
        Until(() => master.InRoom);
        return master;
    }

    string[] Names => [.. menu.list.Rows.AllBelow<Label>().Select(label => label.Text)];

    [Fact]
    public void The_battle_begins_for_all_when_enough_have_waited()
    {
        Enter("20");
        Assert.Equal(("Waiting", "1/4"), (menu.timerLabel.Text, menu.playersCount.Text));
        Assert.False(application.isLoading);

        var guest = Invite("[FF0000]Rook");
        Assert.Equal(["Mira", "Rook"], Names);
        guest.LocalPlayer.Write("nickname", "Sir Rook");
        Until(() => Names[^1] == "Sir Rook");
        Until(() => guest.Room!.TryGet("waitTime", out float end) && end > guest.ServerTime);
        Assert.NotEqual("Waiting", menu.timerLabel.Text);
        guest.Leave();
        Until(() => menu.timerLabel.Text == "Waiting");
        Assert.Equal(["Mira"], Names);

        guest.Dispose();
        guests.Remove(guest);
        guest = Invite("Lena");
        Until(() => guest.Room!.TryGet("waitTime", out float _));
        guest.Room!.Write("waitTime", 0f);                   // the minute has passed
        Until(() => guest.Room!.TryGet("m", out long map) && map == Chosen);
        Until(() => application.tempMap!.Id == Chosen);
        Assert.True(application.isLoading);
    }

    /// <summary>Of so many maps only one is small: luck can't hide a wrong choice. Also whoever is alone sees them all.</summary>
    [Theory]
    [InlineData("23", true)]
    [InlineData("20", false)]
    [InlineData("24", false)]
    public void Only_a_newcomer_among_bots_always_gets_a_small_map(string room, bool isSmall)
    {
        const int small = 100_000;
        application.builtInMaps = [.. Enumerable.Range(0, small + 1).Select(static id => new ObjectsHolderScript.BuiltInMap
        {
            Id = id, name = "A land", sceneName = "Land", gameTypesFlags = 1 << (int)GameType.shooter, bot = id == small,
        })];
        Enter(room);
        var chosen = -1;
        Until(() => Net.Client.Room!.TryGet(RoomKeys.NextMap, out chosen));
        Assert.Equal(isSmall, chosen == small);
        Invite("Rook");
        Assert.True(Net.Client.Room!.TryGet(RoomKeys.NextMap, out int later) && later == chosen);
    }

    [Fact]
    public void The_map_that_the_host_has_named_stays()
    {
        const int named = 0;                                 // chance can't have chosen it
        Enter("22", properties: new() { [RoomKeys.NextMap] = named });
        Invite("Rook");
        Assert.True(Net.Client.Room!.TryGet(RoomKeys.NextMap, out int map) && map == named);
    }

    [Fact]
    public void A_full_room_waits_no_longer()
    {
        Zolt.GPS!.waitTimeToStart = 1000;
        Enter("20", players: 2);
        var guest = Invite("Rook");
        Until(() => guest.Room!.TryGet("m", out long map) && map == Chosen);
    }

    /// <summary>No bots play in it: alone, or all on one side, nobody would have anything to do.</summary>
    [Fact]
    public void A_room_of_ones_own_begins_as_soon_as_two_can_fight()
    {
        Enter(new RoomName(GameType.teams, (int)SubGameType.closed, 0, 1, "Mira").ToString());
        Net.Client.LocalPlayer.Write(RoomKeys.Team, -2);
        Net.Client.Room!.Write(RoomKeys.Spectator, "Mira");  // only watches
        Net.Client.LocalPlayer.Write(RoomKeys.Spectator, true);
        menu.onStartClick();
        Invite("Lena", TeamControllerBase.Red);
        for (var second = 0; second < 20; second++) Frame(1);
        Frames(2);
        Assert.Equal(("Waiting", 2), (menu.timerLabel.Text, Names.Length));

        var guest = Invite("Rook", TeamControllerBase.Red);
        Until(() => menu.timerLabel.Text == Localize.T("ui_lobby_lopsided"));
        Assert.Equal(ObjectsHolderScript.TempMap.NoMap, ObjectsHolderScript.MapOf(Net.Client.Room));
        guest.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Blue);
        Until(() => guest.Room!.TryGet("m", out long map) && map == Chosen);
    }

    /// <summary>He could have its master thrown out, who would talk too much.</summary>
    [Fact]
    public void Who_comes_and_goes_without_end_makes_the_master_write_once()
    {
        Enter("20");
        var (guest, room, heard) = (Invite("Rook"), Net.Client.Room!.Name, 0);
        for (var times = 0; times < 20; times++)             // within one of the master's frames
        {
            guest.Leave();
            UntilGuest(() => guest.InLobby);
            guest.Join(room);
            UntilGuest(() => guest.InRoom);
        }
        guest.Told += (notice, _) => heard += notice == Notice.RoomProperties ? 1 : 0;
        Until(() => Net.Client.Players[^1].ActorNumber == guest.LocalPlayer.ActorNumber);
        Frames(2);
        Net.Client.Room!.Write("said", true);
        Until(() => guest.Room!.Properties.ContainsKey("said"));
        Assert.InRange(heard, 2, 10);

        void UntilGuest(Func<bool> done) => time.Until(done, () => Hang(0.02f));
    }

    /// <summary>His master says what he likes, and lets nobody begin.</summary>
    [Fact]
    public void A_battle_that_never_begins_catches_nobody_twice()
    {
        const string trap = "20trap";
        Zolt.GPS!.waitTimeToStart = 20;
        var master = Lead(trap, new RoomOptions { MaxPlayers = 4, Properties = new() { [RoomKeys.BotSeats] = int.MinValue, [RoomKeys.Deadline] = 1E+30f } });
        Enter(trap);
        Assert.Equal("2/4", menu.playersCount.Text);
        Assert.EndsWith(" 20", menu.timerLabel.Text);
        master.Room!.Write(RoomKeys.BotSeats, int.MaxValue);
        Until(() => menu.playersCount.Text == "4/4");
        Assert.Equal(3, Names.Length);                       // two people, and the bots

        Frame(31);
        Frames(1);
        menu.onBack();
        Until(() => Net.Client.InLobby && Net.Client.Rooms.Count > 0);
        Assert.True(OnlineManager.Describe(Net.Client.Rooms[0]).isAvoided);

        master.Leave();                                      // he sets the same trap under another name
        master.JoinOrCreate("20another", new RoomOptions { LobbyKeys = [RoomKeys.Map], Properties = new() { [RoomKeys.Map] = ObjectsHolderScript.TempMap.NoMap } });
        Until(() => Net.Client.Rooms is [{ Name: "20another" }]);
        Assert.True(OnlineManager.Describe(Net.Client.Rooms[0]).isAvoided);
    }

    [Fact]
    public void A_master_who_changes_his_mind_without_end_has_nobody_fetch_maps_without_end()
    {
        using var content = new ContentServer();
        foreach (var map in (string[])["Forest", "Desert"]) content.Files[$"/v152/{map}.scene"] = Bundle(map, map);
        Enter("20");
        Scenes.Add(new SceneObject("server") { Parts = { new ServerScript { assetPaths = [content.Address], assetRevision = 152 } } });
        Frames(1);
        using var log = new LogLines();
        for (var change = 0; change < 1000; change++) Net.Client.Room!.Write(RoomKeys.NextMap, change % 2);
        Invite("Rook");
        Assert.InRange(log.All.Count(static line => line.StartsWith("load map")), 1, 2);
    }

    /// <summary>Friends whose ratings lie far from the room's can't come in.</summary>
    [Fact]
    public void Who_claims_a_rating_and_goes_leaves_nothing_of_it()
    {
        const short own = 1000;
        Net.Client.LocalPlayer.Write(RoomKeys.PlayerRating, own);
        Enter("20");
        var guest = Invite("Rook");
        guest.LocalPlayer.Write(RoomKeys.PlayerRating, short.MaxValue);
        guest.Leave();
        Until(() => guest.InLobby);
        guest.Join(Net.Client.Room!.Name);
        Until(() => Net.Client.Room!.TryGet(RoomKeys.Rating, out int rating) && rating > 2 * own);
        guest.Leave();
        Until(() => Net.Client.Players.Count == 1);
        Until(() => Net.Client.Room!.TryGet(RoomKeys.Rating, out int rating) && rating == own);
    }

    /// <summary>He has locked the door and put the battle off for years before he went; who leads the lobby now puts that right.</summary>
    [Fact]
    public void A_master_who_goes_leaves_nobody_waiting_for_ever()
    {
        const string trap = "20left";
        Zolt.GPS!.waitTimeToStart = 20;
        var master = Lead(trap, new RoomOptions { MaxPlayers = 9, PlayerTimeToLive = 600_000, LobbyKeys = [RoomKeys.Password], Properties = new() { [RoomKeys.Deadline] = 1E+30f } });
        Enter(trap);
        Invite("Rook");
        (master.Room!.Open, master.Room.Visible, master.Room.Reserved) = (false, false, ["8", "9"]);
        master.Room.Write(RoomKeys.Password, "secret");
        master.Leave(becomeInactive: true);
        Until(() => Net.Client.IsMaster);
        Until(() => Net.Client.Room!.TryGet(RoomKeys.Deadline, out float end) && end < Net.Client.ServerTime + 21);
        Until(() => master.Rooms is [{ Open: true } open] && !open.Properties.ContainsKey(RoomKeys.Password));
        Assert.Empty(Net.Client.Room!.Reserved);
    }

    /// <summary>Its master takes the map back as soon as they are gone, and waits for the next ones.</summary>
    [Fact]
    public void A_battle_on_a_map_that_there_is_not_turns_nobody_away_twice()
    {
        const string trap = "20nowhere";
        var master = Lead(trap, new RoomOptions { MaxPlayers = 4 });
        Enter(trap);
        master.Room!.Write(RoomKeys.Map, 999_999L);
        Until(() => Net.Client.InLobby && Net.Client.Rooms.Count > 0);
        Assert.True(OnlineManager.Describe(Net.Client.Rooms[0]).isAvoided);
    }

    [Fact]
    public void The_list_of_rooms_tells_where_friends_play()
    {
        var manager = new OnlineManager { popup = new ModalChild() };
        Scenes.Add(new SceneObject("online") { Parts = { manager, new SceneObject("popup") { Parts = { manager.popup } } } });
        Frames(1);
        var friend = new FriendRecord { id = 7, friendType = FriendRecord.Friend };
        application.friends.Add(friend);
        Connect("1");
        Welcome("7").JoinOrCreate("40rook", new RoomOptions { MaxPlayers = 4 });
        Until(() => manager.rooms is [{ gameWithFriends: true, friendsIds: [7] }]);
        Assert.True(friend is { online: true, play: true });
    }

    [Fact]
    public void Who_goes_back_has_left_the_room()
    {
        Enter("22");
        Input.Feed.Tap(Key.Escape);
        Frames(1);
        Assert.False(Net.Client.InRoom);
        Until(() => Scenes.Current == "MainMenu" && Net.Client.InLobby);
    }
}
