namespace Vantor.Rooms.Tests;

/// <summary>A relay over real sockets, and the ways of a test's clients to it.</summary>
sealed class TestRelay : IDisposable
{
    static readonly RoomOptions usual = new() { PlayerTimeToLive = 60_000 };

    readonly TestWithClients test;
    readonly List<string> log = [];
    readonly Relay relay;

    public TestRelay(TestWithClients test, RelaySettings setup)
    {
        this.test = test;
        relay = Relay.Start(setup with { Port = 0, Log = Write, Check = Check });
    }

    public int Port => relay.Port;

    /// <summary>The user who is not let in any more.</summary>
    public string? Unwelcome { get; set; }

    /// <summary>How far somebody has set back the clock of the players' machine.</summary>
    public TimeSpan SetPlayersBack { get; set; }

    public void Kick(string userId) => relay.Kick(userId);

    void Write(string line)
    {
        lock (log) log.Add(line);
    }

    async Task<string?> Check(SignIn signIn)
    {
        await Task.Delay(5);
        if (signIn.Id == Unwelcome) return "banned";
        return signIn.Token == "secret" ? null : "wrong token";
    }

    public void Dispose()
    {
        relay.Dispose();
        Assert.DoesNotContain(log, line => line.Contains("secret") || line.Contains("Exception"));      // its thread has ended
    }

    public RoomSettings Settings(string id, int? port = null, string token = "secret") =>
        new("127.0.0.1", port ?? Port, new SignIn(id, "uid" + id, token, "1")) { WallClock = () => DateTime.UtcNow - SetPlayersBack };

    public TestClient Knock(string id, int? port = null, string version = "1", string token = "secret", double pace = 1)
    {
        var client = new TestClient(id, pace);
        test.Clients.Add(client);
        client.Client.Connect(Settings(id, port, token), version);
        Assert.NotEqual(LinkState.Disconnected, client.Client.State);
        return client;
    }

    public TestClient Connect(string id, int? port = null, string version = "1", double pace = 1)
    {
        var client = Knock(id, port, version, pace: pace);
        test.Until(() => client.Count(Notice.RoomList) > 0, "for the lobby");
        Assert.Equal([Notice.Connected, Notice.LobbyEntered, Notice.RoomList], client.Told.Select(told => told.Notice).Take(3));
        return client;
    }

    public TestClient Join(string id, RoomOptions? options = null, int? port = null, double pace = 1)
    {
        var client = Connect(id, port, pace: pace);
        Assert.True(client.Client.JoinOrCreate("room", options ?? usual));
        test.Until(() => client.Client.InRoom, "for the room");
        return client;
    }

    /// <summary>Brings so many clients into one room, in order.</summary>
    public TestClient[] Enter(int count)
    {
        var all = Enumerable.Range(1, count).Select(i => Join(i.ToString())).ToArray();
        test.Until(() => all.All(client => client.Client.Players.Count == count));
        return all;
    }
}
