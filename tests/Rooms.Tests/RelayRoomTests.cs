using System.Numerics;

namespace Vantor.Rooms.Tests;

/// <summary>Several clients in one room of a relay.</summary>
public class RelayRoomTests : RoomTests
{
    private protected override TestClient[] Enter(int count) => Service.Enter(count);

    [Fact]
    public void A_kept_event_reaches_a_late_joiner_once_and_not_after_its_removal()
    {
        var early = Service.Join("1");
        early.Client.Raise(3, "points", Receivers.All, cache: EventCache.Keep);
        early.Client.Raise(4, "other", cache: EventCache.Keep);
        early.Client.Raise(5, "gone by");
        Settle();
        var late = Service.Join("2");
        early.Client.Raise(6, "for you", targets: [2, 2]);
        Settle();
        Assert.Equal(["points", "other", "for you"], late.Events.Where(raised => raised.Code < 99).Select(raised => raised.Content));
        early.Client.Raise(3, null, Receivers.All, cache: EventCache.Remove);
        Settle();
        var later = Service.Join("3");
        Settle();
        Assert.Equal(["other"], later.Events.Where(raised => raised.Code < 99).Select(raised => raised.Content));
        Assert.Equal(1, late.Events.Count(raised => raised.Code == 3));
    }

    [Fact]
    public void Who_loads_the_battle_first_finds_the_room_as_it_is_then()
    {
        var early = Service.Join("1");
        var (avatar, gone) = (early.Make("avatar"), early.Make("grenade"));
        early.Client.Raise(3, "kept", cache: EventCache.Keep);
        var late = Service.Connect("2");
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
        var master = Service.Join("1");
        master.Client.Destroy(7);
        var late = Service.Join("2");
        Settle();
        Assert.Empty(late.Stage.Views);
        master.Client.EndScene();
        Settle();
        var later = Service.Join("3");
        Settle();
        Assert.Equal([7], later.Stage.Views.Keys);
    }

    [Fact]
    public void Groups_keep_messages_and_streams_to_those_who_listen()
    {
        var all = Service.Enter(4);
        var (owner, five, six, master) = (all[1], all[2], all[3], all[0]);
        five.Client.SetGroups([], [5]);
        six.Client.SetGroups([], [6]);
        var view = owner.Make("avatar");
        Settle();
        owner.Client.SetGroup(view.ViewId, 5);
        owner.Client.Send(view, "far", Receivers.All);
        owner.Client.Send(view, "master", Receivers.Master);
        Settle();                                // a stream may overtake what is reliable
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
    public void Streams_rest_while_nothing_changes_but_not_for_long_and_not_for_newcomers()
    {
        var slow = Service.Join("1", pace: 0.01);
        var quick = Service.Join("2", pace: 10);
        var other = Service.Join("3");
        var (still, repeated) = (slow.Make("avatar"), quick.Make("avatar"));
        Settle();
        still.State = repeated.State = 5;
        Until(() => Heard(other, still) > 0 && Heard(other, repeated) > 2);
        Assert.Equal(1, Heard(other, still));

        var late = Service.Join("4");
        Until(() => Heard(late, still) > 0);
        Assert.Equal(1, late.Stage[still.ViewId].Streamed[0].Info.Sender?.ActorNumber);
        late.Client.Leave(becomeInactive: true);
        Until(() => late.Client.InLobby);
        Assert.True(late.Client.ReconnectAndRejoin());
        Until(() => Heard(late, still) > 0);

        static int Heard(TestClient client, TestView view) => client.Stage.Views.GetValueOrDefault(view.ViewId)?.Streamed.Count ?? 0;
    }

    [Fact]
    public void A_long_and_lossy_way_loses_and_swaps_nothing_reliable()
    {
        using var way = new UdpForwarder(Service.Port) { Latency = 50, Jitter = 20, Loss = 0.05 };
        var far = Service.Join("1", port: way.Port);
        var near = Service.Join("2");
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
        Assert.Equal(states.Order(), states);
        Until(() => Math.Abs(far.Client.ServerTime - near.Client.ServerTime) < 0.05, "for one clock");
    }

    [Fact]
    public void The_master_alone_decides_who_finds_and_enters_the_room()
    {
        var first = Service.Join("1", new RoomOptions { LobbyKeys = ["map", "pw"], MasterKeys = ["begin", "clan*"], Properties = new() { ["map"] = 2L } });
        TestClient[] all = [first, Service.Join("2"), Service.Join("3")];
        all[0].Room.Reserved = ["1", "4", "5"];              // 1 has his seat already
        all[0].Room.Open = false;
        all[0].Room.Visible = false;
        all[1].Room.Open = true;
        all[2].Room.Visible = true;
        all[2].Room.Reserved = [.. Enumerable.Range(0, 5000).Select(i => $"{i}")];
        Settle();
        Assert.All(all, client => Assert.True(client.Room is { Open: false, Visible: false, Reserved: ["4", "5"] }));
        all[1].Room.Write(new PropertyTable { ["map"] = 3L, ["pw"] = "secret", ["bot"] = 1 });
        Settle();
        all[2].Room.Write("bot", 2);
        all[2].Room.Write("begin", 0);
        all[2].Room.Write("clan7", 0);
        var ofObject = $"of@{all[1].Make("object").ViewId}";
        all[1].Room.Write(ofObject, 1);
        Settle();
        all[2].Room.Write(ofObject, 2);
        Settle();
        Assert.All(all, client => Assert.Equal(new PropertyTable { ["map"] = 2L, ["bot"] = 2, [ofObject] = 1 }, new PropertyTable(client.Room.Properties)));
        all[0].Room.Write("map", 4L);
        all[0].Room.Open = true;
        Settle();
        Assert.All(all, client => Assert.Equal(4L, client.Room.Properties["map"]));
        Service.Join("4");
        Settle();
        Assert.All(all, client => Assert.Equal(["5"], client.Room.Reserved));
        all[0].Client.Leave();
        Settle();
        Assert.All(all[1..], client => Assert.Empty(client.Room.Reserved));          // nobody is left who keeps a seat for them
    }

    /// <summary>One that is none would end the physics of all who hear it.</summary>
    [Fact]
    public void Every_turn_has_the_length_of_one()
    {
        var all = Enter(2);
        var view = all[0].Make("avatar");
        all[0].Client.Send(view, "turn", Receivers.Others, new Quaternion(0, 2, 0, 0), default(Quaternion), new Quaternion(0, float.MaxValue, 0, 0), new Quaternion(0, float.Epsilon, 0, 0));
        Settle();
        Assert.Equal([new Quaternion(0, 1, 0, 0), Quaternion.Identity, Quaternion.Identity, Quaternion.Identity], all[1].Stage[view.ViewId].Heard.Single().Arguments.Cast<Quaternion>());
    }
}
