using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Numerics;
using LiteNetLib;
using static Vantor.Rooms.Tests.Speech;

namespace Vantor.Rooms.Tests;

/// <summary>Peers that say anything at all.</summary>
public class FuzzTests
{
    readonly Random random = new(1);

    /// <summary>One honest example of everything that a client says; most of it is wrong by a few bytes when it is sent.</summary>
    static byte[][] Phrases(int ownView, int othersView) =>
    [
        Join("x"),
        Say(Frame.Join, packet => packet.Text("room").Text("").Text("x").Table(new PropertyTable())),
        Say(Frame.Rejoin, packet => packet.Text("room").Int(1)),
        Say(Frame.FindFriends, packet => packet.Texts(["honest", "x"])),
        Say(Frame.Subscribe, packet => packet.Bool(true).Count(1).Byte(4).Count(2).Byte(5).Byte(6)),
        Say(Frame.RoomProperties, packet => packet.Table(new PropertyTable { ["m"] = 4L, ["t"] = new PropertyTable { ["x"] = new[] { 1 } } })),
        Say(Frame.PlayerProperties, packet => packet.Table(new PropertyTable { ["a"] = new object?[] { "x", 4f }, ["b"] = null })),
        Say(Frame.RoomVisible, packet => packet.Bool(true)),
        Say(Frame.RoomOpen, packet => packet.Bool(true)),
        Say(Frame.RoomReserved, packet => packet.Texts(["7"])),
        Create(ownView, false, 1),
        Say(Frame.Create, packet => packet
            .Short(ownView).Bool(true).Byte(0).Text("unknown").Vector(Vector3.One).Quaternion(Quaternion.Identity).Bool(false)),
        Say(Frame.Destroy, packet => packet.Short(othersView)),
        Say(Frame.SetGroup, packet => packet.Short(othersView).Byte(9)),
        Say(Frame.Message, packet => packet.Byte(1).Short(othersView).Int(5).Text("Die").Values([1, "x", Vector3.One, new byte[4]])),
        Say(Frame.Message, packet => packet.Byte(255).Int(1).Short(othersView).Int(5).Text("Die").Values([])),
        Say(Frame.Event, packet => packet.Byte(3).Byte(1).Byte(0).Count(1).Int(1).Value(new[] { Vector3.One })),
        Speech.Stream(othersView, 9),
        Say(Frame.Clock, packet => packet.Double(4)),
        Say(Frame.Leave, packet => packet.Bool(true)),
    ];

    byte[] Spoil(byte[] phrase)
    {
        var spoilt = random.Next(4) switch
        {
            0 => phrase[..random.Next(phrase.Length + 1)],
            1 => [.. phrase, .. new byte[random.Next(40)]],
            _ => (byte[])phrase.Clone(),
        };
        for (var i = random.Next(4); i > 0 && spoilt.Length > 0; i--)
            spoilt[random.Next(spoilt.Length)] = (byte)(random.Next(3) == 0 ? 255 : random.Next(256));
        return spoilt;
    }

    [Fact]
    public void Nothing_that_a_player_says_breaks_the_room_for_another()
    {
        var stage = new TestStage();
        var log = new List<string>();
        using var honest = new RoomClient(stage) { Log = log.Add };
        var server = new RoomServer();
        var session = new Listener("honest", honest);
        server.Enter(session);
        server.Receive(session, Join("honest"));
        honest.Update();
        Assert.True(honest.InRoom);
        var first = session.Seat?.ViewIds.Next ?? 0;
        server.Receive(session, Create(first));

        const int phrasesInMillisecond = 100;
        var cut = 0;
        Listener? hostile = null;
        for (var said = 0; said < 200_000; said++)
        {
            server.Advance(said / phrasesInMillisecond);
            if (hostile is null)
            {
                hostile = new Listener("x");
                server.Enter(hostile);
                server.Receive(hostile, Join("x"));
            }
            var phrases = Phrases(hostile.Seat?.ViewIds.Next ?? 0, random.Next(5) == 0 ? random.Next(65536) : first);
            try
            {
                server.Receive(hostile, Spoil(phrases[random.Next(phrases.Length)]));
            }
            catch (BadPacketException)
            {
                server.Lose(hostile, forGood: random.Next(2) == 0);
                hostile = null;
                cut++;
            }
            catch (Exception e)
            {
                Assert.Fail($"after {said}: {e}");
            }
            honest.Update();
        }

        Assert.True(cut > 100, $"{cut} cut off");
        Assert.Equal("honest", honest.LocalPlayer.Properties["nickname"]);
        Assert.True(honest.IsMaster);
        Assert.DoesNotContain(log, line => line.Contains("Exception"));
        var late = new TestStage();
        using var joiner = new RoomClient(late) { Log = log.Add };
        var lateSession = new Listener("late", joiner);
        server.Enter(lateSession);
        server.Receive(session, Say(Frame.RoomOpen, packet => packet.Bool(true)));       // somebody may have closed it
        server.Receive(lateSession, Join("late"));
        joiner.Update();
        Assert.True(joiner.InRoom && late.Views.ContainsKey(first), $"{joiner.State}\n{string.Join('\n', log.TakeLast(5))}");
        Assert.True(late[first].What is { Template: "avatar", Group: 0 });
    }

    [Fact]
    public void Garbage_on_the_port_disturbs_nobody()
    {
        var log = new ConcurrentQueue<string>();             // the relay writes on its own thread
        var clock = new TurnedClock(0);
        using var relay = Relay.Start(new RelaySettings { Port = 0, Clock = clock, Log = log.Enqueue });
        using var talker = new TestClient("talker");
        using var hearer = new TestClient("hearer");
        TestClient[] honest = [talker, hearer];
        foreach (var client in honest)
        {
            client.Client.Connect(new RoomSettings("127.0.0.1", relay.Port, new SignIn(client.Me.Name, "", "", "")), "1");
        }
        Until(() => honest.All(client => client.Client.InLobby));
        foreach (var client in honest) client.Client.JoinOrCreate("room", new RoomOptions());
        Until(() => hearer.Client.Players.Count == 2 && talker.Client.Players.Count == 2);

        var relayAt = new IPEndPoint(IPAddress.Loopback, relay.Port);
        using var socket = new UdpClient();
        var listener = new EventBasedNetListener();
        var peer = new NetManager(listener) { IPv6Enabled = false };
        peer.Start();
        var phrases = Phrases(1000, 1000);
        const int words = 1500;
        for (var said = 0; said < words; said++)
        {
            var garbage = new byte[random.Next(1000)];
            random.NextBytes(garbage);
            if (garbage.Length > 0) garbage[0] = (byte)random.Next(32);          // the transport's own kinds of packet
            socket.Send(garbage, relayAt);
            if (peer.FirstPeer is not { ConnectionState: ConnectionState.Connected or ConnectionState.Outgoing } hostile)
                peer.Connect(relayAt, Greeting.Write(new SignIn("x", "", "", ""), "1"));
            else if (hostile.ConnectionState == ConnectionState.Connected)
            {
                var packet = new PacketWriter();
                Rooms.Frames.Add(packet, Join("x"));
                Rooms.Frames.Add(packet, Spoil(phrases[random.Next(phrases.Length)]));
                var way = random.Next(2) == 0 ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable;
                hostile.Send(random.Next(3) == 0 ? garbage : packet.Written.ToArray(), way);
            }
            talker.Client.Raise(1, said);
            Frame();
            clock.Turn(TimeSpan.FromMilliseconds(1));
            Thread.Sleep(1);
        }
        peer.Stop();
        Until(() => Heard().Count() == words && log.Any(line => line.Contains("is cut off")));
        Assert.Equal(Enumerable.Range(0, words), Heard());
        Assert.DoesNotContain(log, line => line.Contains("Exception"));

        IEnumerable<int> Heard() => hearer.Events.Where(raised => raised.Sender == talker.Me.ActorNumber).Select(raised => (int)raised.Content!);

        void Frame()
        {
            foreach (var client in honest) client.Client.Update();
        }

        void Until(Func<bool> condition) => Patience.Until(condition, Frame, () => string.Join('\n', log));
    }
}
