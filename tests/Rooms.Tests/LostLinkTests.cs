using System.Diagnostics;
using System.Net;
using System.Text;
using LiteNetLib;

namespace Vantor.Rooms.Tests;

/// <summary>Links that break or are ended, and the way back.</summary>
public class LostLinkTests : TestWithClients
{
    /// <summary>After so many ms without a word the relay holds a link for dead.</summary>
    const int Silence = 2500;

    /// <summary>The ms that pass between two words of those who live.</summary>
    const int Step = Silence / 5;

    /// <summary>The relay's. It goes on only where a test lets time pass, so that nobody is lost because the machine is slow.</summary>
    readonly TurnedClock clock = new(0);

    public LostLinkTests() => Setup = new RelaySettings { Timeout = Silence, Clock = clock };

    void Pass(int milliseconds) => clock.Turn(TimeSpan.FromMilliseconds(milliseconds));

    /// <summary>Lets time pass until the relay misses whoever says nothing. The living speak again and again, however long that takes them.</summary>
    void OutlastSilence(params TestClient[] living)
    {
        for (var passed = 0; passed < Silence + 2 * Step; passed += Step)
        {
            Pass(Step);
            Settle(living);
        }
    }

    [Fact]
    public void A_master_who_loses_his_link_hands_the_role_on_and_comes_back_to_his_own()
    {
        using var way = new UdpForwarder(Service.Port);
        var first = Service.Join("1", port: way.Port);
        var others = new[] { Service.Join("2"), Service.Join("3") };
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
        OutlastSilence(others);
        Until(() => others.All(other => other.Client.Master == other.Client.PlayerByActor(2)), "for a new master");
        Assert.All(others, other => Assert.True(other.Client.PlayerByActor(1)?.IsInactive));
        Assert.All(others, other => Assert.Equal([7, avatar.ViewId, bot.ViewId, car.ViewId], other.Stage.Views.Keys));
        Assert.True(others[0].Client.Owns(car.ViewId));
        Assert.All(others, other => Assert.Equal(1, other.Count(Notice.MasterChanged)));
        way.Cut = false;
        Until(() => first.Count(Notice.LinkLost) > 0 && first.Client.InRoom, "for the return");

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

    /// <summary>He may lose his link before it is cut, too, if the machine is busy: then he connects anew.</summary>
    [Fact]
    public void Who_hears_nothing_any_more_has_lost_his_link()
    {
        using var way = new UdpForwarder(Service.Port);
        var client = new TestClient("1");
        Clients.Add(client);
        Until(() =>
        {
            client.Client.Connect(Service.Settings("1", way.Port) with { Timeout = Silence }, "1");
            return client.Client.InLobby;
        });
        client.Told.Clear();
        way.Cut = true;
        Until(() => client.Count(Notice.LinkLost) == 1);
        Assert.Equal([(Notice.ConnectionFailed, (int)LossCause.Timeout), (Notice.LinkLost, null)], client.Told);
    }

    [Fact]
    public void A_seat_is_taken_over_from_a_link_that_still_looks_alive()
    {
        using var way = new UdpForwarder(Service.Port);
        var client = Service.Join("1", port: way.Port);
        var other = Service.Join("2");
        client.Make("avatar");
        Settle();
        client.Client.Told += (notice, _) =>
        {
            if (notice == Notice.LinkLost) client.Client.ReconnectAndRejoin();
        };
        way.Cut = true;
        client.Client.Disconnect();
        For(RemoteLink.Linger + 100);            // the relay does not hear the farewell
        way.Cut = false;
        Until(() => client.Client.InRoom, "for the seat");
        Assert.Equal(1, client.Me.ActorNumber);
        OutlastSilence(client, other);           // the old link's end must not touch the new one
        Assert.True(client.Client.InRoom);
        Assert.False(other.Client.PlayerByActor(1)?.IsInactive);
    }

    [Fact]
    public void A_lost_player_and_his_objects_go_after_their_time()
    {
        const int timeToLive = 400;
        var options = new RoomOptions { PlayerTimeToLive = timeToLive };
        var (stays, goes, leaves) = (Service.Join("1", options), Service.Join("2"), Service.Join("3"));
        var car = (TestView?)stays.Client.InstantiateForRoom("car", default, default);
        var avatar = goes.Make("avatar");
        leaves.Make("avatar");
        goes.Client.Raise(3, "kept", cache: EventCache.Keep);
        Settle();
        var left = new List<string>();
        stays.Client.Told += (notice, argument) =>
        {
            if (notice == Notice.PlayerLeft && argument is Player player)
                left.Add($"{player}{(player.IsInactive ? " was away" : "")}: {string.Join(' ', stays.Stage.Views.Keys)}");
        };
        leaves.Client.Leave();
        leaves.Client.Disconnect();              // a farewell that is still on its way gets lost
        Until(() => left.Count == 1);
        goes.Client.Disconnect();
        Assert.Equal(LinkState.Disconnected, goes.Client.State);
        Until(() => stays.Client.PlayerByActor(2) is { IsInactive: true });
        Pass(timeToLive - 1);
        for (var time = 0; time < 2; time++) Settle();           // by the second the relay has looked at its clock
        Assert.Single(left);
        Pass(1);
        Until(() => left.Count == 2);
        Assert.Equal([$"3: 7 {car!.ViewId} {avatar.ViewId}", $"2 was away: 7 {car.ViewId}"], left);
        Assert.Equal(1, goes.Count(Notice.LinkLost));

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
        const int timeToLive = 700;
        var host = Service.Join("host", new RoomOptions { PlayerTimeToLive = timeToLive });
        using var first = StartPlayer("first");
        Until(() => host.Client.Players.Count == 2 && host.Stage.Views.Count == 2, "for the first player's avatar");
        using var second = StartPlayer("second");
        Until(() => host.Client.Players.Count == 3 && host.Stage.Views.Count == 3, "for the second player's avatar");
        host.Client.Leave();                     // the first process is the master now
        var watcher = Service.Join("watcher");
        Until(() => watcher.Stage.Views.Count == 3);
        var avatars = watcher.Stage.Views.Values.Where(view => view.What is not null).ToDictionary(view => view.What?.Creator ?? 0);
        Assert.Equal(2, watcher.Client.Master?.ActorNumber);

        var changes = new List<(int? Master, bool? Lost, bool HasAvatar)>();
        watcher.Client.Told += (notice, master) =>
        {
            if (notice != Notice.MasterChanged) return;
            var hasAvatar = watcher.Stage.Views.ContainsKey(avatars[2].ViewId);
            changes.Add(((master as Player)?.ActorNumber, watcher.Client.PlayerByActor(2)?.IsInactive, hasAvatar));
        };
        first.Kill();
        for (var passed = 0; passed < Silence + 2 * timeToLive; passed += timeToLive)
        {
            Pass(timeToLive);
            Settle();
            HearSecond();
        }
        Until(() => watcher.Count(Notice.PlayerLeft) == 1, "for the end of his time");
        Assert.Equal([(3, true, true)], changes);
        Assert.DoesNotContain(avatars[2].ViewId, watcher.Stage.Views.Keys);
        HearSecond();
        second.Kill();

        void HearSecond()
        {
            var streamed = avatars[3].Streamed.Count;
            Until(() => avatars[3].Streamed.Count > streamed + 3, "for the second player to go on");
        }
    }

    Process StartPlayer(string id)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath ?? "dotnet") { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(LostLinkTests).Assembly.Location);
        foreach (var argument in new[] { "--player", Service.Port.ToString(), id }) start.ArgumentList.Add(argument);
        return Process.Start(start) ?? throw new InvalidOperationException("no process");
    }

    [Fact]
    public void A_link_lost_while_the_queue_is_off_is_told_when_it_runs_again()
    {
        var loading = Service.Join("1");
        var other = Service.Join("2");
        loading.Client.QueueRunning = false;
        loading.Client.Raise(1, null, Receivers.All);
        Until(() => other.Events.Count == 1);
        Service.Kick("1");
        Until(() => other.Count(Notice.PlayerLeft) == 1);
        For(50);
        Assert.True(loading.Client is { InRoom: true, Connected: true });
        Assert.Equal(0, loading.Count(Notice.LinkLost));
        loading.Client.QueueRunning = true;
        Until(() => loading.Count(Notice.LinkLost) == 1);
        Assert.Single(loading.Events);
        Assert.False(loading.Client.InRoom);

        other.Client.QueueRunning = false;
        other.Client.Disconnect();
        Until(() => other.Count(Notice.LinkLost) == 1);
        other.Client.Connect(Service.Settings("2"), "1");
        Until(() => other.Client.InLobby, "for what nobody holds back any more");
    }

    [Fact]
    public void A_frame_longer_than_the_timeout_costs_no_link()
    {
        using var way = new UdpForwarder(Service.Port);
        TestClient[] all = [Service.Join("1", port: way.Port), Service.Join("2", port: way.Port)];
        var witness = Service.Join("3");
        // A map loads: there are no frames, and only signs of life. Once the witness has his answer, the relay has heard them.
        for (var passed = 0; passed <= Silence; passed += Step)
        {
            Pass(Step);
            var before = way.Carried;
            Patience.Until(() => way.Carried.All(client => client.Value > before[client.Key]), static () => { });
            var answers = witness.Events.Count;
            witness.Client.Raise(1, null, Receivers.All);
            Patience.Until(() => witness.Events.Count > answers, witness.Client.Update);
        }
        Settle();
        Assert.All(all, client => Assert.Equal(0, client.Count(Notice.LinkLost)));
        Assert.All(all, client => Assert.DoesNotContain(client.Client.Players, player => player.IsInactive));
    }

    [Fact]
    public void A_user_has_four_links_and_dead_ones_keep_him_out_of_none()
    {
        using var way = new UdpForwarder(Service.Port);
        for (var i = 0; i < 4; i++) Service.Connect("1", way.Port);
        var fifth = Service.Knock("1");
        Until(() => fifth.Client.State == LinkState.Disconnected);
        Assert.Equal([Notice.Refused], fifth.Told.Select(told => told.Notice));
        Service.Connect("2");

        way.Cut = true;
        Pass(Silence / 2);                       // the relay holds none of them for dead yet
        Service.Connect("3");
        Service.Connect("1");
    }

    [Theory]
    [InlineData("the relay's")]
    [InlineData("the player's")]
    public void A_clock_set_back_ends_the_link_and_the_way_back_is_open(string whose)
    {
        var client = Service.Join("1");
        var other = Service.Join("2");
        client.Client.Told += (notice, _) =>
        {
            if (notice == Notice.LinkLost) client.Client.ReconnectAndRejoin();
        };
        Settle();
        client.Told.Clear();
        if (whose == "the relay's") clock.Turn(TimeSpan.FromHours(-1));
        else Service.SetPlayersBack = TimeSpan.FromHours(1);
        Until(() => client.Count(Notice.Joined) == 1, "for the way back");
        Assert.Equal((Notice.ConnectionFailed, (int)LossCause.Timeout), client.Told[0]);
        Assert.Equal(1, client.Me.ActorNumber);
        Until(() => other.Count(Notice.LinkLost) == 1);
    }

    /// <summary>An empty refusal would leave its player before a page without words.</summary>
    [Fact]
    public void Who_speaks_another_protocol_is_told_why_he_stays_out()
    {
        var (heard, answer) = (new EventBasedNetListener(), "");
        heard.PeerDisconnectedEvent += (_, ended) => answer = Encoding.UTF8.GetString(ended.AdditionalData.GetRemainingBytes());
        var stranger = new NetManager(heard) { IPv6Enabled = false };
        stranger.Start();
        stranger.Connect(new IPEndPoint(IPAddress.Loopback, Service.Port), "from another year"u8.ToArray());
        Patience.Until(() => answer.Contains("update"), stranger.PollEvents);
        stranger.Stop();
    }

    [Fact]
    public void How_a_link_ends_is_told_once_and_only_where_it_matters()
    {
        var refused = Service.Knock("r", token: "guessed");
        Until(() => refused.Client.State == LinkState.Disconnected);
        For(50);
        Assert.Equal([(Notice.Refused, (object)"wrong token")], refused.Told);

        var silent = Service.Connect("1");
        silent.Told.Clear();
        silent.Client.Disconnect();
        silent.Client.OfflineMode = true;
        For(50);
        Assert.Empty(silent.Told);

        var kicked = Service.Join("2");
        kicked.Told.Clear();
        Service.Kick("2");
        Until(() => kicked.Count(Notice.LinkLost) == 1);
        Assert.Equal([(Notice.ConnectionFailed, 1043), (Notice.LinkLost, null)], kicked.Told);

        var away = Service.Join("4");
        away.Client.Disconnect();
        Until(() => away.Count(Notice.LinkLost) == 1);
        Service.Kick("4");
        away.Told.Clear();
        Assert.True(away.Client.ReconnectAndRejoin());
        Until(() => away.Client.InLobby);
        Assert.Equal(1, away.Count(Notice.JoinFailed));
        Service.Unwelcome = "4";
        away.Client.Disconnect();
        Until(() => away.Count(Notice.LinkLost) == 1);
        away.Told.Clear();
        Assert.True(away.Client.ReconnectAndRejoin());
        Until(() => away.Client.State == LinkState.Disconnected);
        Assert.Equal([(Notice.JoinFailed, (object)new Failure(FailureCode.SeatGone, "banned"))], away.Told);

        var (visitor, player) = (Service.Connect("3"), Service.Join("5"));
        Service.Join("6").Dispose();             // his game ends, and nobody waits for him
        Until(() => player.Count(Notice.PlayerLeft) == 1);
        Service.Dispose();
        Until(() => visitor.Count(Notice.LinkLost) == 1 && player.Count(Notice.LinkLost) == 1);
        visitor.Told.Clear();
        player.Told.Clear();
        visitor.Client.Connect(Service.Settings("3") with { Timeout = Silence }, "1");
        player.Client.Connect(Service.Settings("5") with { Timeout = Silence }, "1");
        Assert.True(player.Client.ReconnectAndRejoin());
        Until(() => visitor.Count(Notice.LinkLost) == 1 && player.Count(Notice.LinkLost) == 1, "for the end of both attempts");
        Assert.Equal([(Notice.ConnectionFailed, (int)LossCause.Unreachable), (Notice.LinkLost, null)], visitor.Told);
        Assert.Equal([(Notice.LinkLost, null)], player.Told);
    }
}
