using static Vantor.Rooms.Tests.Speech;

namespace Vantor.Rooms.Tests;

/// <summary>What the relay decides when players say things that an honest client would not, or not in this order.</summary>
public class RoomServerTests
{
    readonly RoomServer server = new();

    Speaker Enter(string id, int timeToLive = 0, string room = "room")
    {
        var player = new Speaker(server, id);
        player.Say(Join(id, timeToLive, room));
        return player;
    }

    [Fact]
    public void Nobody_changes_what_is_anothers()
    {
        var (master, stranger, witness) = (Enter("master"), Enter("stranger"), Enter("witness"));
        var avatar = master.Make();
        master.Say(Keep(1, "kept"), Say(Frame.Destroy, packet => packet.Short(7)));
        stranger.Say(
            Say(Frame.Destroy, packet => packet.Short(avatar)),
            State(avatar, 1, 5),
            Say(Frame.SceneEnded, _ => { }),
            Say(Frame.Event, packet => packet.Byte(1).Byte((int)EventCache.Remove).Byte(0).Count(0).Value(null)));

        var late = Enter("late").Heard;
        Assert.Equal([avatar], late.Stage.Views.Keys);
        Assert.Equal(["kept"], late.Events.Select(raised => raised.Content));
        Assert.Empty(witness.Heard.Stage[avatar].Streamed);
    }

    [Fact]
    public void An_object_of_the_room_from_a_former_master_goes_again()
    {
        var (master, former) = (Enter("master"), Enter("former"));
        var viewId = former.Session.Seat!.ViewIds.Next;
        former.Heard.Stage.Create(new RoomObject { ViewId = viewId, Template = "car" });
        former.Make(ofRoom: true);
        Assert.Equal([7], former.Heard.Stage.Views.Keys);
        Assert.Equal([7], master.Heard.Stage.Views.Keys);
    }

    [Fact]
    public void A_seat_goes_back_to_its_user_alone_and_at_once()
    {
        var (first, other) = (Enter("first", timeToLive: 60_000), Enter("other"));
        var back = Say(Frame.Rejoin, packet => packet.Text("room").Int(1));
        var thief = new Speaker(server, "thief");
        thief.Say(back);
        Assert.Equal(FailureCode.SeatGone, thief.Heard.Arguments<Failure>(Notice.JoinFailed).Single().Code);

        var again = new Speaker(server, "first");
        again.Say(back);
        Assert.Equal(1, again.Heard.Me.ActorNumber);
        Assert.Equal(LossCause.EndedByServer, first.Session.Ended);
        server.Lose(first.Session, forGood: false);              // the old link's end
        Assert.False(other.Heard.Client.PlayerByActor(1)?.IsInactive);
    }

    /// <summary>Whoever made the room wants to keep no seats.</summary>
    [Fact]
    public void A_lost_player_keeps_his_seat_for_the_time_that_the_relay_wants()
    {
        var careful = new RoomServer { LeastTimeToLive = 10_000 };
        var (lost, witness) = (new Speaker(careful, "lost"), new Speaker(careful, "witness"));
        lost.Say(Join("lost", timeToLive: 0));
        witness.Say(Join("witness"));
        careful.Lose(lost.Session, forGood: false);
        careful.Advance(9_999);
        Assert.Equal(2, witness.Heard.Client.Players.Count);
        careful.Advance(10_000);
        Assert.Single(witness.Heard.Client.Players);
    }

    [Fact]
    public void Late_joiners_make_objects_in_the_order_in_which_they_came_about()
    {
        var master = Enter("master");
        var views = Enumerable.Range(0, 3).Select(_ => master.Make()).ToArray();
        master.Say(Say(Frame.Destroy, packet => packet.Short(views[0])), Say(Frame.SetGroup, packet => packet.Short(7).Byte(5)));
        var last = master.Make();

        var late = Enter("late");
        var made = new List<int>();
        late.Client.Stage.Created = view => made.Add(view.ViewId);
        Assert.Equal(5, late.Heard.Stage[7].Group);
        Assert.Equal([views[1], views[2], last], made);
    }

    [Fact]
    public void A_new_masters_state_counts_however_often_the_old_one_spoke()
    {
        var (master, next, other) = (Enter("master"), Enter("next"), Enter("other"));
        master.Say(State(7, 900, 1), State(7, 899, 0));
        server.Lose(master.Session, forGood: true);
        next.Say(State(7, 5, 2));
        Assert.Equal([1, 2], other.Heard.Stage[7].Streamed.Select(streamed => streamed.Value));
    }

    [Fact]
    public void Players_who_come_and_go_use_up_no_numbers()
    {
        Enter("stays");
        for (var i = 0; i < 200; i++) server.Lose(Enter("guest" + i).Session, forGood: true);
        Assert.InRange(Enter("last").Make(), ViewIds.First, ViewIds.Last);
    }

    [Fact]
    public void A_room_ends_with_its_last_player_and_an_hour_after_the_last_was_lost()
    {
        server.Lose(Enter("1").Session, forGood: true);
        var late = new Speaker(server, "late");
        late.Say(Say(Frame.Join, packet => packet.Text("room").Text("").Text("late").Table(new PropertyTable())));
        Assert.Equal(FailureCode.NoSuchRoom, late.Heard.Arguments<Failure>(Notice.JoinFailed).Single().Code);

        server.Lose(Enter("2", int.MaxValue, "waiting").Session, forGood: false);
        server.Advance(3_599_000);
        Assert.Single(late.Heard.Client.Rooms);
        server.Advance(3_600_000);
        Assert.Empty(late.Heard.Client.Rooms);

        server.Lose(late.Session, forGood: true);
        Enter("3");
        server.Advance(3_700_000);
        Assert.Empty(late.Heard.Client.Rooms);               // nobody talks to a client that has gone
    }

    /// <summary>Each of them holds what was written into it.</summary>
    [Fact]
    public void Of_the_rooms_that_nobody_is_in_the_first_ones_go_when_they_are_too_many()
    {
        for (var number = 0; number < 1100; number++)
        {
            server.Advance(number);
            server.Lose(Enter($"{number}", int.MaxValue, $"room {number}").Session, forGood: false);
            if (number == 50) Enter("stays", room: "room 50");
        }
        server.Advance(2000);
        var rooms = new Speaker(server, "late").Heard.Client.Rooms.Select(static room => room.Name).ToHashSet();
        Assert.Equal(1001, rooms.Count);
        Assert.Contains("room 50", rooms);
        Assert.Contains("room 1099", rooms);
        Assert.DoesNotContain("room 49", rooms);
    }

    [Fact]
    public void Groups_are_left_one_by_one_or_all_together()
    {
        var seat = new Seat(1, "", "");
        seat.Join([5, 6]);
        seat.Leave([5]);
        Assert.True(seat.Hears(6) && !seat.Hears(5));
        seat.Leave([]);
        Assert.True(seat.Hears(0) && !seat.Hears(6));
    }

    [Fact]
    public void A_long_list_of_rooms_arrives_whole_and_without_what_is_too_long_for_it()
    {
        const int rooms = 400;
        for (var i = 0; i < rooms; i++) Enter("player" + i, room: i + new string('x', 190));
        var wordy = Enter("wordy");
        wordy.Say(Say(Frame.RoomProperties, packet => packet.Table(new PropertyTable { ["m"] = new string('x', 3000) })));
        var listed = new Speaker(server, "visitor").Heard.Client.Rooms;
        Assert.Equal(rooms + 1, listed.Count);
        Assert.Equal(["room"], listed.Where(room => room.Properties.Count == 0).Select(room => room.Name));
    }
}
