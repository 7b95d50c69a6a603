using static Vantor.Rooms.Tests.Speech;

namespace Vantor.Rooms.Tests;

/// <summary>A player who wants more of a room than his share loses his own place, and nobody else notices.</summary>
public class GreedTests
{
    static readonly Dictionary<string, Func<int, Seat, byte[]>> wishes = new()
    {
        ["a long message"] = (_, _) => Say(Frame.Message, packet => packet
            .Byte(0).Short(7).Int(0).Text("x").Values([new byte[40_000], new byte[40_000]])),
        ["arrays within arrays"] = (_, _) => Say(Frame.PlayerProperties, packet =>
        {
            packet.Count(1).Text("x");
            for (var depth = 0; depth < 15_000; depth++) packet.Byte((int)ValueTag.Values).Count(1);
            packet.Byte((int)ValueTag.None);
        }),
        ["a long stream"] = (_, seat) => Stream(7, 5000),
        ["properties"] = (i, _) => Say(Frame.PlayerProperties, packet => packet
            .Table(Enumerable.Range(i * 8000, 8000).Select(key => KeyValuePair.Create(key.ToString(), (object?)true)).ToArray())),
        ["texts that grow"] = (_, _) => Say(Frame.PlayerProperties, packet => packet
            .Count(1).Count(50_000).Raw(Enumerable.Repeat((byte)0xFF, 50_000).ToArray()).Byte((int)ValueTag.True)),
        ["kept events"] = (_, _) => Keep(1, null),
        ["long kept events"] = (_, _) => Keep(1, new byte[50_000]),
        ["objects"] = (_, seat) => Create(seat.ViewIds.Next),
        ["objects of the room"] = (_, seat) => Create(seat.ViewIds.Next, true, new byte[1000]),
    };

    public static TheoryData<string> Wishes => [.. wishes.Keys];

    [Theory]
    [MemberData(nameof(Wishes))]
    public void Nobody_can_use_up_what_others_need(string wish)
    {
        var server = new RoomServer();
        var greedy = Enter("greedy");
        var honest = Enter("honest");
        Assert.Throws<BadPacketException>(() =>
        {
            for (var i = 0; i < 40_000; i++) server.Receive(greedy, wishes[wish](i, SeatOf(greedy)));
        });
        server.Lose(greedy, forGood: false);

        server.Receive(honest, Keep(2, "kept"));
        for (var i = 0; i < 500; i++) server.Receive(honest, Create(SeatOf(honest).ViewIds.Next));
        using var late = new TestClient("late");
        Enter("late", late.Client);
        late.Client.Update();
        Assert.Equal("kept", late.Events[^1].Content);
        Assert.True(late.Stage.Views.Count > 500);

        Listener Enter(string name, RoomClient? client = null)
        {
            var session = new Listener(name, client);
            server.Enter(session);
            server.Receive(session, Join(name, timeToLive: 60_000));
            return session;
        }
    }

    /// <summary>All others keep it, and read it again and again.</summary>
    [Fact]
    public void Nobody_comes_in_with_an_endless_name()
    {
        var server = new RoomServer();
        var greedy = new Listener("greedy");
        server.Enter(greedy);
        Assert.Throws<BadPacketException>(() => server.Receive(greedy, Join(new string('x', 10_000))));
        Assert.Null(greedy.Seat);
    }

    /// <summary>One after the other leaves as much as one may write.</summary>
    [Fact]
    public void What_many_have_written_into_a_room_makes_way_for_others()
    {
        var server = new RoomServer();
        var honest = Enter("honest");
        for (var i = 0; i < 6; i++)
        {
            var greedy = Enter($"greedy{i}");
            server.Receive(greedy, Write($"k{i}", new byte[58_000]));
            server.Lose(greedy, forGood: true);
        }
        server.Receive(honest, Write("m", 5L));
        using var late = new TestClient("late");
        Enter("late", late.Client);
        late.Client.Update();
        Assert.Equal(5L, late.Room.Properties["m"]);

        static byte[] Write(string key, object value) => Say(Frame.RoomProperties, packet => packet.Table(new PropertyTable { [key] = value }));

        Listener Enter(string name, RoomClient? client = null)
        {
            var session = new Listener(name, client);
            server.Enter(session);
            server.Receive(session, Join(name));
            return session;
        }
    }

    [Fact]
    public void Nobody_can_fill_the_lobby_with_rooms_that_wait_for_him()
    {
        var server = new RoomServer();
        var greedy = new Listener("greedy");
        server.Enter(greedy);
        for (var i = 0; i < 1000; i++)
        {
            server.Receive(greedy, Join("greedy", timeToLive: 60_000, "room" + i));
            server.Receive(greedy, Say(Frame.Leave, packet => packet.Bool(true)));
            server.Advance(i);
        }
        using var visitor = new TestClient("visitor");
        server.Enter(new Listener("visitor", visitor.Client));
        visitor.Client.Update();
        Assert.Equal(["room999"], visitor.Client.Rooms.Select(room => room.Name));
    }

    static Seat SeatOf(Session session) => session.Seat ?? throw new InvalidOperationException("no seat");
}
