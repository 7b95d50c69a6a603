using static Vantor.Rooms.Tests.Speech;

namespace Vantor.Rooms.Tests;

/// <summary>A player who says too much to a real relay, or asks for too much, spoils it for nobody else.</summary>
public sealed class GreedyLinkTests : IDisposable
{
    /// <summary>The relays'. It goes on with the frames: on a slow machine, too, whoever says or asks too much does so in a short time.</summary>
    readonly TurnedClock clock = new(0);
    readonly Relay relay;
    readonly List<TestClient> clients = [];
    readonly List<RawLink> links = [];

    public GreedyLinkTests() => relay = Relay.Start(new RelaySettings { Port = 0, Clock = clock, EntriesAtOnce = 10_000, Log = _ => { } });

    public void Dispose()
    {
        foreach (var link in links) link.Dispose();
        foreach (var client in clients) client.Dispose();
        relay.Dispose();
    }

    [Theory]
    [InlineData("a stream that no packet holds")]
    [InlineData("more than the others can hear")]
    public void What_one_says_to_all_leaves_them_their_room(string wish)
    {
        var greedy = Enter("greedy", Join("greedy"));
        var honest = Enter("honest");
        if (wish.StartsWith("a stream")) greedy.Say(Speech.Stream(7, 5000));         // his own: he is the master
        else for (var i = 0; i < 500; i++) greedy.Say(Say(Frame.Event, packet => packet.Byte(1).Byte(0).Byte(0).Count(0).Value(new byte[50_000])));
        Until(() => honest.IsMaster || honest.State == LinkState.Disconnected);
        Assert.True(honest.InRoom);
    }

    [Fact]
    public void Who_connects_without_end_has_to_wait()
    {
        using var strict = Relay.Start(new RelaySettings { Port = 0, Clock = clock, LinksAtOnce = 2, Log = _ => { } });
        Until(() =>
        {
            links.Add(new RawLink(strict.Port, $"{links.Count}"));
            return links.Exists(static link => link.Ended);
        });
        Until(() => links.Count(static link => link.Connected) >= 2);
    }

    [Fact]
    public void Who_says_thousands_of_short_words_a_second_is_cut_off()
    {
        var greedy = Enter("greedy", Join("greedy"));
        var honest = Enter("honest");
        for (var i = 0; i < 50; i++) greedy.Say([.. Enumerable.Repeat(Speech.Stream(7, 0), 1000)]);
        Until(() => honest.IsMaster);
    }

    /// <summary>On one of them it would just do.</summary>
    [Fact]
    public void What_one_says_on_three_links_counts_together()
    {
        Enter("honest");
        RawLink[] greedy = [.. Enumerable.Range(0, 3).Select(_ => Enter("greedy", Join("greedy")))];
        var word = Say(Frame.Event, packet => packet.Byte(1).Byte(0).Byte(0).Count(0).Value(new byte[50_000]));
        foreach (var link in greedy)
            for (var i = 0; i < 8; i++) link.Say(word);
        Until(() => Array.Exists(greedy, static link => link.Ended));
    }

    /// <summary>What takes long to hear is heard in several frames, in its order.</summary>
    [Fact]
    public void Who_says_much_at_once_stops_nobodys_frames()
    {
        const int words = 300;
        var (talker, witness, hearer) = (Enter("talker"), Enter("witness"), Enter("hearer"));
        var (witnessed, heard, most) = (0, new List<int>(), 0);
        witness.EventRaised += _ => witnessed++;
        hearer.EventRaised += raised =>
        {
            heard.Add((int)raised.Content!);
            Thread.Sleep(1);
        };
        for (var i = 0; i < words; i++) talker.Raise(1, i);
        Patience.Until(() => witnessed == words, () =>
        {
            talker.Update();
            witness.Update();
        });
        Until(() =>
        {
            var before = heard.Count;
            hearer.Update();
            most = Math.Max(most, heard.Count - before);
            return heard.Count == words;
        });
        Assert.Equal(Enumerable.Range(0, words), heard);
        Assert.InRange(most, 1, words / 2);
    }

    [Fact]
    public void Two_who_fill_a_room_keep_no_newcomer_out()
    {
        var first = Enter("1", Join("1"));
        var second = Enter("2", Join("2"));
        foreach (var (i, greedy) in new[] { first, second }.Index())
        {
            greedy.Say(Write(Frame.RoomProperties, i, 55_000), Write(Frame.PlayerProperties, i, 15_000));
            for (var kept = 0; kept < 5; kept++) greedy.Say(Keep(1, new byte[50_000]));
        }
        var newcomer = Enter("newcomer");
        Until(() => newcomer.Room?.Properties.Count == 3 && newcomer.Players.Count == 3);
        Assert.False(first.Ended || second.Ended);

        second.Say(Write(Frame.RoomProperties, 3, 20_000));
        Until(() => second.Ended);
        newcomer.Room!.Write("m", 5L);                       // there is still room for what others write
        Until(() => newcomer.Players.Count == 2);
        Assert.True(newcomer.InRoom);

        static byte[] Write(Frame kind, int key, int length) =>
            Say(kind, packet => packet.Table(new PropertyTable { [$"k{key}"] = new byte[length] }));
    }

    [Fact]
    public void Short_questions_with_long_answers_keep_nobody_waiting()
    {
        var honest = Enter("honest");
        for (var i = 0; i < 4; i++) honest.Raise(1, new byte[50_000], Receivers.All, cache: EventCache.Keep);
        Until(() => clients[0].Events.Count == 4);
        var greedy = Enter("greedy", Join("greedy"));
        var leave = Say(Frame.Leave, packet => packet.Bool(false));
        var join = Say(Frame.Join, packet => packet.Text("room").Text("").Text("").Table(new PropertyTable()));
        greedy.Say([.. Enumerable.Range(0, 7000).Select(i => i % 2 == 0 ? leave : join)]);
        Until(() => greedy.Ended && honest.Players.Count == 1);
        Assert.InRange(clients[0].Count(Notice.PlayerJoined), 1, 100);           // each time all of it is told to him
        Assert.True(honest.InRoom);
    }

    RawLink Enter(string id, byte[] first)
    {
        var link = new RawLink(relay.Port, id);
        links.Add(link);
        Until(() => link.Connected);
        link.Say(first);
        return link;
    }

    RoomClient Enter(string id)
    {
        var client = new TestClient(id);
        clients.Add(client);
        client.Client.Connect(new RoomSettings("127.0.0.1", relay.Port, new SignIn(id, "", "", "")), "1");
        Until(() => client.Client.InLobby && (links.Count == 0 || client.Client.Rooms.Count == 1));
        client.Client.JoinOrCreate("room", new RoomOptions());
        Until(() => client.Client.InRoom);
        return client.Client;
    }

    void Until(Func<bool> condition) => Patience.Until(condition, () =>
    {
        clock.Turn(TimeSpan.FromMilliseconds(1));
        foreach (var link in links) link.Poll();
        foreach (var client in clients) client.Client.Update();
    }, () => string.Join('\n', clients.SelectMany(client => client.Log)));
}
