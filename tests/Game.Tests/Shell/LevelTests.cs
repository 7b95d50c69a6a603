using System.Text;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>From a room to the scene of its battle, and to the error page.</summary>
public sealed class LevelTests : AmongGuests
{
    readonly ContentServer content = new();
    readonly ObjectsHolderScript application = new();
    readonly ServerScript server = new();

    public LevelTests()
    {
        foreach (var scene in new[] { "Forest", "Desert", "HUDMob", "Lobby", "MainMenu" })
        {
            Assets.Register(scene, () => new SceneObject(scene) { Parts = { new SceneObject(scene) } });
            content.Files[$"/v0/{scene}.scene"] = Bundle(scene, scene);
            content.Files[$"//{scene}.bytes"] = [1];
        }
        Assets.Register("Empty", () => new SceneObject("Empty") { Parts = { new SceneObject("page") { Parts = { new Empty(), new Label() } } } });
        application.builtInMaps =
        [
            new() { name = "A forest", sceneName = "Forest", gameTypesFlags = 1 << (int)GameType.shooter | 1 << (int)GameType.teams, bot = true },
            new() { name = "A desert", sceneName = "Desert", gameTypesFlags = 1 << (int)GameType.shooter, playersMax = 20 },
        ];
        server.assetPaths = [content.Address];
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        Scenes.Add(new SceneObject("server") { KeepAcrossLoads = true, Parts = { server } });
        Zolt.SS = server;
        Frames(1);
    }

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
        Zolt.SS = null;
    }

    /// <summary>Scenes and maps come through a socket, and take the time that the machine needs.</summary>
    private protected override void Until(Func<bool> so) => Patience.Until(so, () => Frame());

    static string[] Roots => [.. Scenes.Roots.Where(root => !root.KeepAcrossLoads).Select(root => root.Name)];

    void Join(string name, string map, long? number)
    {
        application.tempMap = new ObjectsHolderScript.TempMap { mapName = map };
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate(name, new RoomOptions { Properties = number is { } m ? new() { ["m"] = m } : [] });
    }

    [Fact]
    public void A_room_with_a_map_leads_into_its_battle()
    {
        Join("21", "Forest", 0);
        Until(() => Scenes.Current == "Forest");
        Assert.Equal(["Forest", "HUDMob"], Roots);
        Assert.Equal([1], server.mapBytes!);
        Assert.Equal((0L, "21", SubGameType.squad), (application.tempMap!.Id, application.tempMap.roomName, application.tempMap.SubGameType));
        Assert.Same(application.tempMap, application.lastTempMap);
        Assert.False(Net.Client.QueueRunning);           // the battle's scene lets the messages in

        application.StartGameLevel();                    // the same map: nothing begins anew
        Frames(30);
        Assert.Equal(2, content.Asked.Count);
    }

    [Fact]
    public void A_room_without_a_map_waits_in_the_lobby_until_one_is_chosen()
    {
        Join("22", "Forest", null);
        Until(() => Scenes.Current == "Lobby");
        Assert.True(application.tempMap!.privateRoom);
        Net.Client.Room!.Write("m", 0L);
        application.StartGameLevel();
        Until(() => Scenes.Current == "Forest");
    }

    [Fact]
    public void A_map_chosen_while_another_one_loads_takes_its_place()
    {
        Join("20", "Forest", 0);
        Until(() => application.tempMap!.Id == 0);
        Net.Client.Room!.Write("m", 1L);
        application.StartGameLevel();
        Until(() => Scenes.Current.Length > 0);
        Frames(30);
        Assert.Equal("Desert", Scenes.Current);
    }

    /// <summary>What is played follows from its name and properties.</summary>
    [Fact]
    public void An_online_room_says_itself_what_is_played()
    {
        Connect("7");
        Until(() => Net.Client.InLobby);
        MissionBox.missions = [new() { id = 12, mapId = "Forest", type = MissionType.survival }];

        Assert.True(Net.Client.JoinOrCreate("42", new RoomOptions { Properties = new() { ["m"] = 1L, ["mcfg"] = new[] { 3 } } }));
        Until(() => Scenes.Current == "Desert");
        var battle = application.tempMap!;
        Assert.Equal(
            (GameType.teams, SubGameType.closed, true, 3),
            (battle.GameType, battle.SubGameType, battle.privateRoom, battle.missionConfig![0]));

        Net.Client.Leave();
        Until(() => Net.Client.InLobby);
        Net.Client.JoinOrCreate("52", new RoomOptions { Properties = new() { ["m"] = -12L } });        // a mission's kind is no sub type
        Until(() => Scenes.Current == "Forest");
        Assert.Equal((12, MissionType.survival), (application.tempMap!.missionId, application.tempMap.missionType));
        Assert.Equal((SubGameType.auto, false), (application.tempMap.SubGameType, application.tempMap.privateRoom));

        Net.Client.Leave();
        Until(() => Net.Client.InLobby);
        Net.Client.JoinOrCreate("20", new RoomOptions { Properties = new() { ["m"] = 99L } });       // a map that this game does not have
        using var log = new LogLines();
        Until(() => log.All.Exists(line => line.Contains("99")) && Net.Client.InLobby && Scenes.Current == "MainMenu");
        Assert.True(Net.Client.QueueRunning);
    }

    static void RegisterBattles()
    {
        foreach (var map in new[] { "Forest", "Desert" })
            Assets.Register(map, () => new SceneObject(map) { Parts = { new SceneObject("battle") { Parts = { new BattleControllerScript() } } } });
    }

    [Fact]
    public void The_others_follow_the_master_even_to_the_same_map_and_nobody_who_has_left() => JoinMaster(room =>
    {
        var battle = Zolt.BCS;
        battle!.EndGame(EndGameType.win, false);
        room.Write("m", 0L);
        Until(() => Zolt.BCS is not null && Zolt.BCS != battle);

        room.Write("m", 1L);
        Until(() => application.tempMap!.Id == 1);
        application.LeaveToMenu();
        Frames(300);
        Assert.Equal("MainMenu", Scenes.Current);
    });

    [Fact]
    public void Nobody_follows_a_master_who_stays_on_no_map() => JoinMaster(room =>
    {
        BattleControllerScript? last = null;
        var map = 0L;
        Until(() =>
        {
            if (Zolt.BCS is { } battle && battle != last) room.Write("m", map = 1 - map);
            last = Zolt.BCS ?? last;
            return Scenes.Current == "MainMenu";
        });
        Assert.True(OnlineManager.Describe(new("20", 1, 10, true, [])).isAvoided);
    });

    /// <summary>The player is in the room of somebody who decides on its maps.</summary>
    void JoinMaster(Action<Room> story)
    {
        RegisterBattles();
        var master = Welcome("1");
        master.JoinOrCreate("20", new RoomOptions { Properties = new() { ["m"] = 0L } });
        Until(() => master.InRoom);
        Connect("2");
        Until(() => Net.Client.InLobby);
        Net.Client.Join("20");
        Until(() => Zolt.BCS is not null);
        story(master.Room!);
    }

    [Fact]
    public void Who_comes_back_after_a_broken_line_plays_on()
    {
        RegisterBattles();
        Connect("7");
        Until(() => Net.Client.InLobby);
        Net.Client.JoinOrCreate("20", new RoomOptions { Properties = new() { ["m"] = 0L } });
        Until(() => Zolt.BCS is not null);
        var battle = application.tempMap;
        application.Object.Send("OnJoined");             // what the room service tells after it has found its way back
        Assert.Same(battle, application.tempMap);
    }

    [Fact]
    public void After_a_round_the_master_takes_the_room_to_another_map()
    {
        RegisterBattles();
        Join("20", "Forest", 0);
        Until(() => Scenes.Current == "Forest" && Zolt.BCS is not null);
        application.tempMap!.GameType = GameType.shooter;
        for (var round = 0; Scenes.Current == "Forest"; round++)
        {
            Assert.True(round < 40, "the map never changes");
            var battle = Zolt.BCS;
            application.AutoNextMap();
            Until(() => Zolt.BCS is not null && Zolt.BCS != battle);
        }
        Assert.Equal(1L, Net.Client.Room!.Properties["m"]);
        Assert.Equal(1, application.lastTempMap!.Id);
    }

    [Fact]
    public void A_room_never_moves_to_a_map_that_is_made_for_more_players()
    {
        RegisterBattles();
        application.tempMap = new ObjectsHolderScript.TempMap { mapName = "Forest", GameType = GameType.shooter };
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("20", new RoomOptions { MaxPlayers = 12, Properties = new() { ["m"] = 0L } });
        Until(() => Zolt.BCS is not null);
        for (var choice = 0; choice < 20; choice++)
        {
            application.AutoNextMap();
            Assert.Equal(0, application.tempMap.Id);
        }
    }

    [Fact]
    public void A_lost_server_shows_one_page_and_ends_what_was_under_way()
    {
        using var log = new LogLines();
        Join("20", "Forest", 0);
        Until(() => application.tempMap!.Id == 0);
        application.LinkError("refused", "http://game/main?token=secret");
        application.ServerError("nonsense", "http://game/main");
        application.LinkError("once more", "http://game/main");
        Frames(60);
        Assert.Equal("Empty", Scenes.Current);
        Assert.Equal(Localize.Format("link_error", "refused"), Scenes.First<Empty>()!.infoLabel!.Text);
        Assert.False(application.isLoading || Net.Client.InRoom);
        Assert.Contains("Link Error: refused http://game/main", log.All);
        Assert.Contains("Server Error: nonsense http://game/main", log.All);

        application.UpdateApp();                         // this page is always shown
        Frames(3);
        Assert.Equal(Localize.T("update_app"), Scenes.First<Empty>()!.infoLabel!.Text);
    }

    [Theory]
    [InlineData("refused", "link_error")]
    [InlineData("HTTP status 500", "server_fault")]
    [InlineData("HTTP status 507", "disk_full")]
    public void A_servers_own_fault_is_not_blamed_on_the_connection(string error, string text)
    {
        using var log = new LogLines();
        LocalizeUtils.load(Encoding.UTF8.GetBytes($"header\n{text};{text} {{0}}"));
        application.LinkError(error, "http://game/main");
        Frames(3);
        Assert.StartsWith($"{text} ", Scenes.First<Empty>()!.infoLabel!.Text);
    }

    [Fact]
    public void Maps_are_offered_by_game_type_and_for_bots()
    {
        Assert.Equal([0, 1], application.findMapIds(GameType.shooter));
        Assert.Equal("Forest", Assert.Single(application.findMaps(GameType.shooter, botMode: true)).sceneName);
        Assert.Equal(0, application.randomMap(GameType.teams));
        Assert.Equal(ObjectsHolderScript.TempMap.NoMap, application.randomMap(GameType.bomb));
        Assert.Equal(1, application.findMapInfo("Desert")?.Id);
        Assert.Null(application.findMapInfo(2));
    }

    [Theory]
    [InlineData(3, 2400, 0f)]
    [InlineData(3, 3200, 0.5f)]
    [InlineData(3, 800, 0.2f)]                           // less than his level needs: counted from the start
    public void The_bar_shows_the_share_of_the_level_that_is_reached(int level, int experience, float share) =>
        Assert.Equal(share, ObjectsHolderScript.GetExpToLevelUpAlpha(level, experience), 0.001f);
}
