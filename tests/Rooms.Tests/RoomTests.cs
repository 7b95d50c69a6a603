using System.Numerics;

namespace Vantor.Rooms.Tests;

/// <summary>What a room does, wherever it runs: the relay's has several clients, the offline one has its own.</summary>
public abstract class RoomTests : TestWithClients
{
    /// <summary>Brings clients into one room, as many of them as this kind of room takes.</summary>
    private protected abstract TestClient[] Enter(int count);

    [Fact]
    public void A_call_runs_once_wherever_it_is_meant_to_and_first_on_the_sender()
    {
        var all = Enter(3);
        var sender = all[^1];
        var view = sender.Make("avatar");
        Settle();

        var before = sender.Client.ServerTimestamp;
        sender.Client.Send(view, "all", Receivers.All, 5);
        var after = sender.Client.ServerTimestamp;
        Assert.Equal(1, view.Count("all"));
        sender.Client.Send(view, "others", Receivers.Others);
        sender.Client.Send(view, "ordered", Receivers.AllInOrder);
        sender.Client.Send(view, "master", Receivers.Master);
        all[0].Client.Send(all[0].Stage[view.ViewId], "owner", Receivers.Owner);
        all[0].Client.Send(all[0].Stage[view.ViewId], "player", sender.Me);
        sender.Stage.Called = method =>
        {
            if (method == "question") sender.Client.Send(view, "answer", Receivers.All);
        };
        sender.Client.Send(view, "question", Receivers.All);
        sender.Client.Send(view, "bot", new Player("bot"));
        Assert.Contains("bot", sender.Log.Single());
        Assert.Equal(0, view.Count("ordered"));
        Settle();

        foreach (var client in all)
        {
            var heard = client.Stage[view.ViewId];
            Assert.Equal(1, heard.Count("all"));
            Assert.Equal(1, heard.Count("ordered"));
            Assert.Equal(0, heard.Count("bot"));
            Assert.Equal(client == sender ? 0 : 1, heard.Count("others"));
            Assert.Equal(client == all[0] ? 1 : 0, heard.Count("master"));
            Assert.Equal(client == sender ? 1 : 0, heard.Count("owner"));
            Assert.Equal(client == sender ? 1 : 0, heard.Count("player"));
            Assert.Equal(["question", "answer"], heard.Heard.Select(call => call.Method).Where(method => method is "question" or "answer"));
            var info = heard.Heard.Single(call => call.Method == "all").Info;
            Assert.Equal(sender.Me.ActorNumber, info.Sender?.ActorNumber);
            Assert.Same(heard, info.View);
            Assert.InRange(info.Time, before, after);
            Assert.Equal(view.Heard[0].Info.Time, info.Time);
        }
    }

    [Fact]
    public void Every_type_of_value_comes_back_as_itself()
    {
        object?[] values =
        [
            null, true, (byte)200, (short)-300, 70_000, 1L << 40, 1.25f, Math.PI, "héllo ✓", new byte[] { 1, 2 }, new[] { -1, int.MaxValue },
            new object?[] { "x", null, (short)4, new[] { 5 } }, new Vector3(1, -2, 3.5f), new[] { Vector3.One, Vector3.Zero },
            new Quaternion(0, 0.6f, 0, 0.8f), new Vector3i(new Vector3(12.5f, 64, 255.99609375f)),
            new PropertyTable { ["l"] = (short)7, ["nested"] = new PropertyTable { ["k"] = 1L } },
        ];
        var all = Enter(2);
        var table = new PropertyTable(values.Select((value, i) => KeyValuePair.Create("k" + i, value)));
        var view = all[0].Make("avatar", 0, values);
        all[0].Client.Send(view, "values", Receivers.AllInOrder, values);
        all[0].Client.Raise(1, values, Receivers.All);
        all[0].Room.Write(table);
        all[0].Me.Write(table);
        Settle();

        foreach (var client in all)
        {
            Assert.Equal(values, client.Stage[view.ViewId].Heard.Single().Arguments);
            Assert.Equal(values, client.Stage[view.ViewId].What?.Data);
            Assert.Equal(values, client.Events.Single(raised => raised.Code == 1).Content);
            Assert.Equal(table, client.Arguments<PropertyTable>(Notice.RoomProperties).Single());
            Assert.Equal(table, client.Arguments<PlayerChange>(Notice.PlayerProperties).Single().Changes);
            Assert.Equal(new PropertyTable(table.Where(entry => entry.Value is not null)), new PropertyTable(client.Room.Properties));
        }
    }

    /// <summary>Whoever squares it would reckon with what is no number any more.</summary>
    [Fact]
    public void No_place_comes_from_beyond_all_bounds()
    {
        var all = Enter(2);
        var view = all[0].Make("avatar");
        all[0].Client.Send(view, "place", Receivers.AllInOrder, new Vector3(float.MaxValue, float.MinValue, 1));
        Settle();
        Assert.All(all, client => Assert.True(float.IsFinite(Assert.IsType<Vector3>(client.Stage[view.ViewId].Heard.Single().Arguments.Single()).LengthSquared())));
    }

    static object?[] Nested(int depth) => depth == 0 ? [] : [Nested(depth - 1)];

    [Fact]
    public void What_cannot_travel_is_refused_where_it_is_said()
    {
        var all = Enter(2);
        var view = all[0].Make("avatar");
        var hidden = new object?[] { new object?[] { double.NaN } };
        foreach (var unfit in (object[])[float.NaN, new Vector3(0, float.PositiveInfinity, 0), 5u, new string('x', 70_000), hidden, Nested(20)])
        {
            var before = all[0].Log.Count;
            all[0].Client.Send(view, "unfit", Receivers.All, unfit);
            all[0].Room.Write("unfit", unfit);
            all[0].Client.Raise(1, unfit, Receivers.All);
            Assert.Equal(before + 3, all[0].Log.Count);
        }
        Settle();
        Assert.All(all, client => Assert.Empty(client.Stage[view.ViewId].Heard));
        Assert.All(all, client => Assert.Empty(client.Room.Properties));
    }

    [Fact]
    public void A_counter_raised_ten_times_in_one_frame_ends_at_ten()
    {
        var all = Enter(2);
        for (var i = 0; i < 10; i++) all[0].Me.Write("frags", (all[0].Me.TryGet("frags", out int frags) ? frags : 0) + 1);
        all[0].Me.Write("gone", 1);
        all[0].Me.RemoveLocally("gone");
        Settle();
        foreach (var client in all)
        {
            var changes = client.Arguments<PlayerChange>(Notice.PlayerProperties).Select(change => change.Changes);
            Assert.Equal(Enumerable.Range(1, 10), changes.Select(changed => changed.GetValueOrDefault("frags")).OfType<int>());
            Assert.Equal(10, client.Client.PlayerByActor(all[0].Me.ActorNumber)?.Properties["frags"]);
            Assert.Equal(client != all[0], client.Client.PlayerByActor(all[0].Me.ActorNumber)?.Properties.ContainsKey("gone"));
        }
    }

    [Fact]
    public void Nothing_follows_a_notice_that_switched_the_queue_off()
    {
        var all = Enter(2);
        var sender = all[0];
        var loading = all[^1];
        var view = sender.Make("avatar");
        Settle();
        loading.Client.Told += (notice, argument) =>
        {
            if (notice == Notice.RoomProperties) loading.Client.QueueRunning = false;
        };
        sender.Room.Write("m", 3L);
        sender.Room.Write("after", 1);
        sender.Client.Raise(5, "a", Receivers.All);
        sender.Client.Send(view, "after", Receivers.AllInOrder);
        var later = sender.Make("later");
        sender.Client.Raise(5, "b", Receivers.All);
        Until(() => !loading.Client.QueueRunning);
        For(100);
        Assert.Equal(1, loading.Count(Notice.RoomProperties));
        Assert.DoesNotContain(loading.Events, raised => raised.Code == 5);
        Assert.Equal(0, loading.Stage[view.ViewId].Count("after"));

        loading.Client.QueueRunning = true;
        Assert.Equal(1, loading.Count(Notice.RoomProperties));       // not inside the setter
        Until(() => loading.Count(Notice.RoomProperties) == 2);
        loading.Client.QueueRunning = true;
        Settle();
        Assert.Equal(["a", "b"], loading.Events.Where(raised => raised.Code == 5).Select(raised => raised.Content));
        Assert.Equal(1, loading.Stage[view.ViewId].Count("after"));
        Assert.True(loading.Stage.Views.ContainsKey(later.ViewId));
    }

    [Fact]
    public void Objects_come_and_go_for_everybody_under_one_number()
    {
        var all = Enter(3);
        Assert.Null(all[0].Client.Instantiate("unknown", default, Quaternion.Identity));
        var used = new HashSet<int>();
        foreach (var client in all)
            for (var i = 0; i < 250; i++)
            {
                var view = client.Make("grenade");
                Assert.InRange(view.ViewId, 1000, short.MaxValue);
                Assert.True(used.Add(view.ViewId));
                client.Client.Destroy(view.ViewId);
                client.Client.Destroy(view.ViewId);
            }
        var vehicle = (TestView?)all[0].Client.InstantiateForRoom("car", Vector3.One, Quaternion.Identity, 0, [4]);
        Assert.NotNull(vehicle);
        all[^1].Stage.Created = view => all[^1].Client.Send(view, "hello", Receivers.All);
        var avatar = all[^1].Make("avatar", 0, 1, "bot");
        Settle();
        foreach (var client in all)
        {
            Assert.Equal(1, client.Stage[avatar.ViewId].Count("hello"));
            Assert.Equal([7, vehicle.ViewId, avatar.ViewId], client.Stage.Views.Keys.Order());
            var what = client.Stage[avatar.ViewId].What;
            Assert.Equal((all[^1].Me.ActorNumber, "avatar", new Vector3(1, 2, 3)), (what?.Creator, what?.Template, what?.Position));
            Assert.Equal(client == all[0], client.Client.Owns(vehicle.ViewId));
            Assert.Equal(client == all[0], client.Client.Owns(7));
            Assert.Equal(client == all[^1], client.Client.Owns(avatar.ViewId));
        }
    }

    [Fact]
    public void Leaving_leads_out_of_the_room_at_once_and_is_told()
    {
        var client = Enter(1)[0];
        client.Make("avatar");
        client.Client.QueueRunning = false;
        client.Client.Leave();
        Assert.False(client.Client.InRoom);
        Assert.Equal([7], client.Stage.Views.Keys);
        Assert.Equal(0, client.Me.ActorNumber);
        Until(() => client.Count(Notice.Left) == 1);
        Assert.Equal(0, client.Count(Notice.LinkLost));

        var lines = client.Log.Count;
        client.Client.Raise(1);
        client.Client.Send(client.Stage[7], "x", Receivers.All);
        Assert.Null(client.Client.Instantiate("avatar", default, Quaternion.Identity));
        Assert.Equal(lines + 3, client.Log.Count);
        Assert.Empty(client.Stage[7].Heard);
    }

    [Fact]
    public void All_have_one_clock()
    {
        var all = Enter(3);
        Until(() => Times() is var times && times.Min() > 0.3 && times.Max() - times.Min() < 0.05, "for one clock");

        double[] Times() => [.. all.Select(client => client.Client.ServerTime)];
    }
}
