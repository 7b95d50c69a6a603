using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Whole games that find each other on one server, and go on when the one that decides is gone.</summary>
public sealed class MeetingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-meeting-").FullName;
    readonly List<SeparateGame> clients = [];
    readonly ServerProcess server;

    public MeetingTests() => server = new(folder);

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Start()
    {
        var client = new SeparateGame();
        clients.Add(client);
        client.Do(WholeClient.Start, (folder, Path.Combine(folder, $"profile {clients.Count}"), server.Addresses.Game));
        Until(() => client.Ask(WholeClient.Place) == "MainMenu");
    }

    void Kill(SeparateGame client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    void Until(Func<bool> condition) => Patience.Until(condition, () => clients.ForEach(static client => client.Do(WholeClient.Frame)),
        () => string.Join('\n', clients.Select(static client => $"{client.Ask(WholeClient.Place)}: {client.Ask(WholeClient.People)}")));

    SeparateGame Master => clients.Single(static client => client.Ask(WholeClient.IsMaster));

    [Fact]
    public void Three_who_press_play_together_meet_and_fight_even_if_the_master_is_killed_in_the_lobby_and_the_next_one_while_he_loads()
    {
        for (var left = 3; left > 0; left--) Start();
        foreach (var client in clients) client.Do(WholeClient.Play, (int)GameType.teams);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 3));
        Kill(Master);
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 2) && clients.Exists(static client => client.Ask(WholeClient.IsMaster)));
        Until(() => Master.Ask(WholeClient.EndCountdown));
        Until(() => Master.Ask(WholeClient.Place) == "loading");
        Kill(Master);
        const int seats = 10, keptForTheKilled = 2;
        Until(() => clients[0].Ask(WholeClient.Place) == "game" && clients[0].Ask(WholeClient.Avatars) >= seats - keptForTheKilled);
    }

    [Fact]
    public void Who_comes_later_joins_the_battle_that_runs_and_takes_the_place_of_a_bot()
    {
        Start();
        Start();
        clients[0].Do(WholeClient.WaitForNobody);
        foreach (var client in clients)
        {
            client.Do(WholeClient.Play, (int)GameType.shooter);
            Until(() => client.Ask(WholeClient.Place) == "game" && client.Ask(WholeClient.Avatars) == 11);
        }
        Until(() => clients.TrueForAll(static client => client.Ask(WholeClient.People) == 2 && client.Ask(WholeClient.Avatars) == 11));
        Assert.InRange(clients[0].Ask(WholeClient.SecondsLeft) - clients[1].Ask(WholeClient.SecondsLeft), -1, 1);
    }
}
