using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Vantor.Rooms.Tests;

/// <summary>Several clients and a relay, over real sockets.</summary>
public class RelayRoomTests : RoomTests
{
    const int Timeout = 800;                     // ms until a dead link is noticed

    static readonly RoomOptions room = new() { PlayerTimeToLive = 5000 };

    readonly List<string> log = [];
    readonly Relay relay;

    public RelayRoomTests()
    {
        relay = Relay.Start(new RelaySettings { Port = 0, Timeout = Timeout, Log = Write, Check = Check });
    }

    void Write(string line)
    {
        lock (log) log.Add(line);
    }

    static async Task<string?> Check(SignIn signIn)
    {
        await Task.Delay(5);
        return signIn.Token == "secret" ? null : "wrong token";
    }

    public override void Dispose()
    {
        base.Dispose();
        relay.Dispose();
        Assert.DoesNotContain(log, line => line.Contains("secret") || line.Contains("Exception"));      // the relay's thread has ended
    }

    RoomSettings Settings(string id, int? port = null, string token = "secret") =>
        new("127.0.0.1", port ?? relay.Port, new SignIn(id, "uid" + id, token, "1")) { Timeout = Timeout };

    TestClient Connect(string id, int? port = null, string version = "1")
    {
        var client = new TestClient(id);
        clients.Add(client);
        client.Client.Connect(Settings(id, port), version);
        Assert.NotEqual(LinkState.Disconnected, client.Client.State);
        Until(() => client.Count(Notice.RoomList) > 0, "for the lobby");
        Assert.Equal([Notice.Connected, Notice.LobbyEntered, Notice.RoomList], client.Told.Select(told => told.Notice).Take(3));
        return client;
    }

    TestClient Join(string id, RoomOptions? options = null, int? port = null, string name = "room")
    {
        var client = Connect(id, port);
        Assert.True(client.Client.JoinOrCreate(name, options ?? room));
        Until(() => client.Client.InRoom, "for the room");
        return client;
    }

    private protected override TestClient[] Enter(int count, RoomOptions? options = null)
    {
        var all = Enumerable.Range(1, count).Select(i => Join(i.ToString(), options)).ToArray();
        Until(() => all.All(client => client.Client.Players.Count == count));
        return all;
    }

    [Fact]
    public void A_master_who_loses_his_link_hands_the_role_on_and_comes_back_to_his_own()
    {
        using var way = new UdpForwarder(relay.Port);
        var first = Join("1", port: way.Port);
        var others = new[] { Join("2"), Join("3") };
        var (avatar, bot) = (first.Make("avatar"), first.Make("avatar", 0, 1, "bot"));
        var car = (TestView?)first.Client.InstantiateForRoom("car", default, default);
        Assert.NotNull(car);
        first.Me.Write("frags", 7);
        Settle();
        first.Client.Told += (notice, _) =>
        {
            if (notice != Notice.LinkLost) return;
            Assert.False(first.Client.InRoom);
            Assert.Equal([7], first.Stage.Views.Keys);
            first.Me.Write("met", "again");
            Assert.True(first.Client.ReconnectAndRejoin());
        };
        first.Told.Clear();

        way.Cut = true;
        Until(() => others.All(other => other.Client.Master == other.Client.PlayerByActor(2)), "for a new master");
        Assert.All(others, other => Assert.True(other.Client.PlayerByActor(1)?.IsInactive));
        Assert.All(others, other => Assert.Equal([7, avatar.ViewId, bot.ViewId, car.ViewId], other.Stage.Views.Keys));
        Assert.True(others[0].Client.Owns(car.ViewId));
        Assert.All(others, other => Assert.Equal(1, other.Count(Notice.MasterChanged)));
        Until(() => first.Count(Notice.LinkLost) > 0);
        way.Cut = false;
        Until(() => first.Client.InRoom, "for the return");

        Assert.Equal([Notice.ConnectionFailed, Notice.LinkLost, Notice.Joined], first.Told.Select(told => told.Notice).Distinct());
        Assert.Equal((1, 2), (first.Me.ActorNumber, first.Client.Master?.ActorNumber));
        Assert.Equal(7, first.Me.Properties["frags"]);
        Until(() => first.Stage.Views.Count == 4);
        Assert.Equal([1, "bot"], first.Stage[bot.ViewId].What?.Data);
        Assert.True(first.Client.Owns(avatar.ViewId));
        Settle();
        Assert.All(others, other => Assert.False(other.Client.PlayerByActor(1)?.IsInactive));
        Assert.All(others, other => Assert.Equal(0, other.Count(Notice.PlayerLeft)));
        Assert.All(others, other => Assert.Equal("again", other.Client.PlayerByActor(1)?.Properties["met"]));
    }

    [Fact]
    public void A_seat_is_taken_over_from_a_link_that_still_looks_alive()
    {
        using var way = new UdpForwarder(relay.Port);
        var client = Join("1", port: way.Port);
        var other = Join("2");
        client.Make("avatar");
        Settle();
        way.Cut = true;                          // so that the relay does not hear the farewell
        client.Client.Disconnect();
        way.Cut = false;
        client.Client.Told += (notice, _) =>
        {
            if (notice == Notice.LinkLost) client.Client.ReconnectAndRejoin();
        };
        Until(() => client.Client.InRoom, "for the seat", Timeout);
        Assert.Equal(1, client.Me.ActorNumber);
        For(Timeout + 300);                      // the old link's end must not touch the new one
        Assert.True(client.Client.InRoom);
        Assert.False(other.Client.PlayerByActor(1)?.IsInactive);
    }

    [Fact]
    public void A_lost_player_and_his_objects_go_after_their_time()
    {
        var options = new RoomOptions { PlayerTimeToLive = 400 };
        var (stays, goes, leaves) = (Join("1", options), Join("2"), Join("3"));
        var car = (TestView?)stays.Client.InstantiateForRoom("car", default, default);
        var avatar = goes.Make("avatar");
        leaves.Make("avatar");
        goes.Client.Raise(3, "kept", cache: EventCache.Keep);
        Settle();
        leaves.Client.Leave();
        goes.Client.Disconnect();
        Assert.Equal(LinkState.Disconnected, goes.Client.State);
        Until(() => stays.Count(Notice.PlayerLeft) == 1);
        Assert.Equal([7, car!.ViewId, avatar.ViewId], stays.Stage.Views.Keys);
        Assert.Equal(1, goes.Count(Notice.LinkLost));
        Until(() => stays.Count(Notice.PlayerLeft) == 2);
        Assert.Equal([7, car.ViewId], stays.Stage.Views.Keys);

        goes.Told.Clear();
        Assert.True(goes.Client.ReconnectAndRejoin());
        Until(() => goes.Client.InLobby);
        Assert.Equal([Notice.JoinFailed, Notice.LobbyEntered, Notice.RoomList], goes.Told.Select(told => told.Notice).Take(3));
        Assert.True(goes.Client.Join("room"));
        Until(() => goes.Stage.Views.Count == 2);
        Assert.Equal(4, goes.Me.ActorNumber);
        Settle();
        Assert.DoesNotContain(goes.Events, raised => raised.Code == 3);
    }

    [Fact]
    public void When_a_players_process_is_killed_the_others_go_on()
    {
        var host = Join("host", new RoomOptions { PlayerTimeToLive = 700 });
        using var first = StartPlayer("first");
        Until(() => host.Client.Players.Count == 2 && host.Stage.Views.Count == 2, "for the first player's avatar");
        using var second = StartPlayer("second");
        Until(() => host.Client.Players.Count == 3 && host.Stage.Views.Count == 3, "for the second player's avatar");
        host.Client.Leave();                     // the first process is the master now
        var watcher = Join("watcher");
        Until(() => watcher.Stage.Views.Count == 3);
        var avatars = watcher.Stage.Views.Values.Where(view => view.What is not null).ToDictionary(view => view.What?.Creator ?? 0);
        Assert.Equal(2, watcher.Client.Master?.ActorNumber);

        first.Kill();
        Until(() => watcher.Client.Master?.ActorNumber == 3, "for a new master");
        Assert.True(watcher.Client.PlayerByActor(2)?.IsInactive);
        Assert.Contains(avatars[2].ViewId, watcher.Stage.Views.Keys);
        Until(() => watcher.Count(Notice.PlayerLeft) == 1, "for the end of his time");
        Assert.DoesNotContain(avatars[2].ViewId, watcher.Stage.Views.Keys);
        var streamed = avatars[3].Streamed.Count;
        Until(() => avatars[3].Streamed.Count > streamed + 3, "for the second player to go on");
        second.Kill();
    }

    Process StartPlayer(string id)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath ?? "dotnet") { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(RelayRoomTests).Assembly.Location);
        foreach (var argument in new[] { "--player", relay.Port.ToString(), id }) start.ArgumentList.Add(argument);
        return Process.Start(start) ?? throw new InvalidOperationException("no process");
    }

    [Fact]
    public void A_kept_event_reaches_a_late_joiner_once_and_not_after_its_removal()
    {
        var early = Join("1");
        early.Client.Raise(3, "points", Receivers.All, cache: EventCache.Keep);
        early.Client.Raise(4, "other", cache: EventCache.Keep);
        early.Client.Raise(5, "gone by");
        var late = Join("2");
        Settle();
        Assert.Equal(["points", "other"], late.Events.Where(raised => raised.Code < 99).Select(raised => raised.Content));
        early.Client.Raise(3, null, Receivers.All, cache: EventCache.Remove);
        var later = Join("3");
        Settle();
        Assert.Equal(["other"], later.Events.Where(raised => raised.Code < 99).Select(raised => raised.Content));
        Assert.Equal(1, late.Events.Count(raised => raised.Code == 3));
    }

    [Fact]
    public void Who_loads_the_battle_first_finds_the_room_as_it_is_then()
    {
        var early = Join("1");
        var (avatar, gone) = (early.Make("avatar"), early.Make("grenade"));
        early.Client.Raise(3, "kept", cache: EventCache.Keep);
        var late = Connect("2");
        late.Client.Told += (notice, _) => late.Client.QueueRunning = notice != Notice.Joined;
        late.Client.Join("room");
        Until(() => late.Client.InRoom);
        early.Client.Destroy(gone.ViewId);
        early.Room.Write("m", 3L);
        For(100);
        Assert.Equal([7], late.Stage.Views.Keys);
        Assert.Empty(late.Events);
        Assert.False(late.Room.TryGet("m", out long _));
        late.Client.QueueRunning = true;
        Until(() => late.Room.TryGet("m", out long _));
        Assert.Equal([7, avatar.ViewId], late.Stage.Views.Keys);
        Assert.Single(late.Events);
    }

    [Fact]
    public void What_was_destroyed_in_a_scene_is_gone_for_late_joiners_until_the_next_scene()
    {
        var master = Join("1");
        master.Client.Destroy(7);
        var late = Join("2");
        Settle();
        Assert.Empty(late.Stage.Views);
        master.Client.EndScene();
        var later = Join("3");
        Settle();
        Assert.Equal([7], later.Stage.Views.Keys);
    }

    [Fact]
    public void A_link_lost_while_the_queue_is_off_is_told_when_it_runs_again()
    {
        var loading = Join("1");
        loading.Client.QueueRunning = false;
        loading.Client.Raise(1, null, Receivers.All);
        For(100);
        relay.Kick("1");
        For(200);
        Assert.True(loading.Client is { InRoom: true, Connected: true });
        Assert.Equal(0, loading.Count(Notice.LinkLost));
        loading.Client.QueueRunning = true;
        Until(() => loading.Count(Notice.LinkLost) == 1);
        Assert.Single(loading.Events);
        Assert.False(loading.Client.InRoom);
    }

    [Fact]
    public void A_frame_longer_than_the_timeout_costs_no_link()
    {
        var all = Enter(2);
        Thread.Sleep(Timeout * 3 / 2);           // a map loads
        Settle();
        Assert.All(all, client => Assert.Equal(0, client.Count(Notice.LinkLost)));
        Assert.All(all, client => Assert.DoesNotContain(client.Client.Players, player => player.IsInactive));
    }

    [Fact]
    public void Groups_keep_messages_and_streams_to_those_who_listen()
    {
        var all = Enter(4);
        var (owner, five, six, master) = (all[1], all[2], all[3], all[0]);
        five.Client.SetGroups([], [5]);
        six.Client.SetGroups([], [6]);
        var view = owner.Make("avatar");
        Settle();
        owner.Client.SetGroup(view.ViewId, 5);
        owner.Client.Send(view, "far", Receivers.All);
        owner.Client.Send(view, "master", Receivers.Master);
        view.State = 1;
        Until(() => five.Stage[view.ViewId].Streamed.Count > 0);
        Settle();
        Assert.Equal((1, 0, 0), (five.Stage[view.ViewId].Count("far"), six.Stage[view.ViewId].Count("far"), master.Stage[view.ViewId].Count("far")));
        Assert.Equal(1, master.Stage[view.ViewId].Count("master"));
        Assert.Empty(six.Stage[view.ViewId].Streamed);

        six.Client.Send(six.Stage[view.ViewId], "taken", Receivers.AllInOrder);
        Settle();
        Assert.Equal((1, 1, 1), (view.Count("taken"), five.Stage[view.ViewId].Count("taken"), six.Stage[view.ViewId].Count("taken")));

        six.Client.Send(six.Stage[view.ViewId], "hit", Receivers.Others);
        owner.Client.SetGroup(view.ViewId, 0);
        owner.Client.Send(view, "near", Receivers.All);
        view.State = 2;
        Until(() => six.Stage[view.ViewId].Streamed.Count > 0);
        Settle();
        Assert.Equal(1, six.Stage[view.ViewId].Count("near"));
        Assert.Equal(1, view.Count("hit"));      // said to the owner's object, so he hears it
    }

    [Fact]
    public void Streams_rest_while_nothing_changes_and_are_repeated_for_newcomers()
    {
        var owner = Join("1");
        var other = Join("2");
        var view = owner.Make("avatar");
        view.State = 5;
        Until(() => other.Stage.Views.ContainsKey(view.ViewId) && other.Stage[view.ViewId].Streamed.Count > 0);
        For(300);
        Assert.Equal([5], other.Stage[view.ViewId].Streamed.Select(streamed => streamed.Value));
        var late = Join("3");
        Until(() => late.Stage.Views.ContainsKey(view.ViewId) && late.Stage[view.ViewId].Streamed.Count > 0);
        Assert.Equal(1, late.Stage[view.ViewId].Streamed[0].Info.Sender?.ActorNumber);
    }

    [Fact]
    public void A_long_and_lossy_way_loses_and_swaps_nothing_reliable()
    {
        using var way = new UdpForwarder(relay.Port) { Latency = 50, Jitter = 20, Loss = 0.05 };
        var far = Join("1", port: way.Port);
        var near = Join("2");
        var view = far.Make("avatar");
        Settle();
        for (var i = 0; i < 300; i++)
        {
            far.Client.Send(view, "count", Receivers.Others, i);
            near.Client.Raise(8, i);
            view.State = i;
            if (i % 3 == 0) For(10);
        }
        Until(() => near.Stage[view.ViewId].Count("count") == 300 && far.Events.Count(raised => raised.Code == 8) == 300);
        Assert.Equal(Enumerable.Range(0, 300), near.Stage[view.ViewId].Heard.Select(call => (int)call.Arguments[0]!));
        Assert.Equal(Enumerable.Range(0, 300), far.Events.Where(raised => raised.Code == 8).Select(raised => (int)raised.Content!));
        Until(() => near.Stage[view.ViewId].Streamed.Any(streamed => streamed.Value == 299));
        var states = near.Stage[view.ViewId].Streamed.Select(streamed => streamed.Value).ToArray();
        Assert.Equal(states.Distinct().Order(), states);
        Assert.InRange(Math.Abs(far.Client.ServerTime - near.Client.ServerTime), 0, 0.05);
    }

    [Fact]
    public void The_lobby_shows_rooms_of_its_version_and_where_friends_are()
    {
        var visitor = Connect("v");
        var stranger = Connect("s", version: "2");
        var host = Join("h", new RoomOptions { MaxPlayers = 4, Properties = { ["m"] = 3L, ["hidden"] = 1 }, LobbyKeys = ["m", "pw"] });
        Until(() => visitor.Client.Rooms.Count == 1);
        var listed = visitor.Client.Rooms[0];
        Assert.Equal(("room", 1, 4, true), (listed.Name, listed.Players, listed.MaxPlayers, listed.Open));
        Assert.Equal(new PropertyTable { ["m"] = 3L }, listed.Properties);
        host.Room.Write("pw", "x");
        host.Room.Open = false;
        Until(() => visitor.Client.Rooms[0] is { Open: false } changed && changed.Properties.ContainsKey("pw"));
        host.Room.Visible = false;
        Until(() => visitor.Client.Rooms.Count == 0);
        Assert.Empty(stranger.Client.Rooms);

        visitor.Client.FindFriends(["h", "s", "nobody"]);
        visitor.Client.FindFriends(["ignored"]);
        Until(() => visitor.Count(Notice.Friends) == 1);
        Assert.Equal([new FriendInfo("h", true, "room"), new FriendInfo("s", true, null), new FriendInfo("nobody", false, null)], visitor.Client.Friends);
        Assert.InRange(visitor.Client.FriendsAge, 0, 1000);
        Until(() => visitor.Client.PlayersOnline == 3);
    }

    [Fact]
    public void Seats_are_counted_reserved_and_refused()
    {
        var host = Join("1", new RoomOptions { MaxPlayers = 3, Reserved = ["3"], PlayerTimeToLive = 5000 });
        Join("2").Client.Leave(becomeInactive: true);
        var late = Connect("4");
        Refused(late, "room", FailureCode.Full);                // one present, one inactive, one reserved
        Refused(late, "elsewhere", FailureCode.NoSuchRoom);
        Assert.Equal(3, Join("3").Me.ActorNumber);
        var back = clients[1];
        Until(() => back.Client.InLobby);
        back.Client.Join("room");                               // anew: his old seat goes first
        Until(() => back.Client.InRoom);
        Assert.Equal(4, back.Me.ActorNumber);
        Until(() => host.Count(Notice.PlayerLeft) == 1);
        back.Client.Leave();
        Until(() => host.Client.Players.Count == 2);
        host.Room.Open = false;
        Settle();
        Refused(late, "room", FailureCode.Closed);
        Assert.True(late.Client.InLobby);

        void Refused(TestClient client, string name, FailureCode code)
        {
            client.Told.Clear();
            Assert.True(client.Client.Join(name));
            Until(() => client.Count(Notice.JoinFailed) == 1);
            Assert.Equal(code, client.Arguments<Failure>(Notice.JoinFailed).Single().Code);
        }
    }

    [Fact]
    public void What_several_change_about_the_room_at_once_all_holds()
    {
        var all = Enter(3);
        all[0].Room.Reserved = ["4", "5"];
        all[1].Room.Open = false;
        all[2].Room.Visible = false;
        Settle();
        Assert.All(all, client => Assert.True(client.Room is { Open: false, Visible: false, Reserved: ["4", "5"] }));
        all[1].Room.Open = true;
        Settle();
        Join("4");
        Settle();
        Assert.All(all, client => Assert.Equal(["5"], client.Room.Reserved));
    }

    [Fact]
    public void A_room_call_made_on_the_way_to_the_lobby_waits_for_it()
    {
        var client = Join("1");
        client.Told.Clear();
        client.Client.Leave();
        Assert.True(client.Client.JoinOrCreate("next", room));
        Until(() => client.Client.InRoom);
        Assert.Equal("next", client.Room.Name);
        Assert.Equal([Notice.Left, Notice.LobbyEntered], client.Told.Select(told => told.Notice).Take(2));
        client.Client.Leave();
        Until(() => client.Client.InLobby);
        client.Client.Join("room");                             // died with its last player
        Until(() => client.Count(Notice.JoinFailed) == 1);
        client.Client.JoinOrCreate("", room);
        Until(() => client.Count(Notice.CreateFailed) == 1);
    }

    [Fact]
    public void A_port_that_is_taken_is_an_error() =>
        Assert.Throws<IOException>(() => Relay.Start(new RelaySettings { Port = relay.Port, Log = Write }));

    [Fact]
    public void How_a_link_ends_is_told_once_and_only_where_it_matters()
    {
        var refused = new TestClient("r");
        clients.Add(refused);
        refused.Client.Connect(Settings("r", token: "guessed"), "1");
        Until(() => refused.Client.State == LinkState.Disconnected);
        For(50);
        Assert.Equal([(Notice.Refused, (object)"wrong token")], refused.Told);

        var silent = Connect("1");
        silent.Told.Clear();
        silent.Client.Disconnect();
        silent.Client.OfflineMode = true;
        For(50);
        Assert.Empty(silent.Told);

        var kicked = Join("2");
        kicked.Told.Clear();
        relay.Kick("2");
        Until(() => kicked.Count(Notice.LinkLost) == 1);
        Assert.Equal([(Notice.ConnectionFailed, 1043), (Notice.LinkLost, null)], kicked.Told);

        var away = Join("4");
        away.Client.Disconnect();
        For(100);
        relay.Kick("4");
        away.Told.Clear();
        Assert.True(away.Client.ReconnectAndRejoin());
        Until(() => away.Client.InLobby);
        Assert.Equal(1, away.Count(Notice.JoinFailed));

        var closing = Connect("3");
        closing.Told.Clear();
        relay.Dispose();
        Until(() => closing.Count(Notice.LinkLost) == 1);
        closing.Told.Clear();
        closing.Client.Connect(Settings("3"), "1");
        Until(() => closing.Count(Notice.LinkLost) == 1, "for the attempt's end", 8000);
    }
}
