using System.Numerics;

namespace Vantor.Rooms.Tests;

/// <summary>Players who do whatever a room allows, in any order, and lose their links meanwhile. In the end all must see the same room.</summary>
public sealed class AgreementTests : IDisposable
{
    readonly Random random = new(1);
    readonly TurnedClock clock = new(0);
    readonly Relay relay;
    readonly TestClient[] players = [.. "abcdef".Select(name => new TestClient(name.ToString()))];

    public AgreementTests()
    {
        relay = Relay.Start(new RelaySettings { Port = 0, Clock = clock, EntriesAtOnce = 10_000, LinksAtOnce = 10_000, Log = _ => { } });
        foreach (var player in players)
        {
            player.Client.Told += (notice, _) => GoOn(player, notice);
            Connect(player);
        }
    }

    public void Dispose()
    {
        foreach (var player in players) player.Dispose();
        relay.Dispose();
    }

    void Connect(TestClient player) =>
        player.Client.Connect(new RoomSettings("127.0.0.1", relay.Port, new SignIn(player.Me.Name, "", "", "")), "1");

    /// <summary>Everybody finds his way back into the room, the short way or the long one.</summary>
    void GoOn(TestClient player, Notice notice)
    {
        // What somebody destroyed in the scene after his link had ended comes back only with the scene.
        if (notice == Notice.Joined) player.Stage.Views[7] = new TestView(7, null);
        if (notice == Notice.LinkLost && (random.Next(3) == 0 || !player.Client.ReconnectAndRejoin())) Connect(player);
        if (notice is Notice.LobbyEntered) player.Client.JoinOrCreate("room", new RoomOptions { PlayerTimeToLive = random.Next(2) * 300 });
    }

    void Act(TestClient player)
    {
        var client = player.Client;
        if (!client.InRoom) return;
        var key = "k" + random.Next(5);
        object? value = random.Next(4) == 0 ? null : random.Next(1000);
        var views = player.Stage.Views.Keys.ToArray();
        switch (random.Next(60))
        {
            case < 12: player.Make("avatar", (byte)random.Next(3), value); break;
            case < 15: if (client.IsMaster) client.InstantiateForRoom("car", Vector3.One, Quaternion.Identity); break;
            case < 28: if (views.Length > 0 && views[random.Next(views.Length)] is var view && client.Owns(view)) client.Destroy(view); break;
            case < 38: player.Room.Write(key, value); break;
            case < 48: player.Me.Write(key, value); break;
            case < 50: player.Room.Reserved = [key]; break;
            case < 52: client.QueueRunning = !client.QueueRunning; break;
            case < 53: client.Leave(becomeInactive: random.Next(2) == 0); break;
            case < 54: client.Disconnect(); break;
            case < 55 when random.Next(4) == 0: relay.Kick(player.Me.UserId); break;
        }
    }

    static string Picture(TestClient player) => string.Join('\n',
    [
        "master " + player.Client.Master,
        "room " + Table(player.Room.Properties) + string.Join(' ', player.Room.Reserved),
        .. player.Client.Players.OrderBy(other => other.ActorNumber)
            .Select(other => $"{other.ActorNumber} {other} {other.IsInactive} {Table(other.Properties)}"),
        .. player.Stage.Views.Values.Select(view => $"{view.ViewId} {view.What?.Template} of {view.What?.Creator} {view.What?.Data?[0]}"),
    ]);

    static string State(TestClient player) => player.Client.InRoom
        ? $"{player.Me}:\n{Picture(player)}"
        : $"{player.Me}: {player.Client.State} {string.Join(' ', player.Told.TakeLast(5))}";

    static string Table(IReadOnlyDictionary<string, object?> properties) =>
        string.Join(' ', properties.OrderBy(entry => entry.Key).Select(entry => $"{entry.Key}={entry.Value}"));

    [Fact]
    public void In_the_end_all_see_the_same_room()
    {
        for (var frame = 0; frame < 1500; frame++)
        {
            for (var i = random.Next(8); i > 0; i--) Act(players[random.Next(players.Length)]);
            Frame();
            Thread.Sleep(1);
        }
        foreach (var player in players) player.Client.QueueRunning = true;
        Patience.Until(Agree, Frame, () => string.Join("\n\n", players.Select(State)));
        Assert.All(players, player => Assert.DoesNotContain(player.Log, line => line.Contains("Exception") || line.Contains("dropped")));

        bool Agree() => players.All(player => player.Client.InRoom) && players.Select(Picture).Distinct().Count() == 1;
    }

    void Frame()
    {
        clock.Turn(TimeSpan.FromMilliseconds(1));                // seats that nobody comes back to are given up
        foreach (var player in players) player.Client.Update();
    }
}
