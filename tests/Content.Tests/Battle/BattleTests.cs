using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>Whole clients in one battle, with bots: all must tell the same story.</summary>
public sealed class BattleTests : IDisposable
{
    readonly Relay relay = Relay.Start(new RelaySettings { Port = 0, Timeout = BattleClient.Silence, Log = _ => { } });
    readonly List<SeparateGame> clients = [];

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        relay.Dispose();
    }

    SeparateGame Enter(GameType type, int seconds)
    {
        var client = new SeparateGame();
        clients.Add(client);
        client.Do(BattleClient.Enter, (relay.Port, clients.Count, (int)type, seconds));
        Until(() => client.Ask(BattleClient.Play));
        return client;
    }

    void Until(Func<bool> condition) => Patience.Until(condition, Frame, () => string.Join('\n', clients.Select(static client => client.Ask(BattleClient.Scores))));

    void Frame()
    {
        foreach (var client in clients) client.Ask(BattleClient.Play);
    }

    void AllAgree<T>(Func<T> answer) => Until(() => clients.Select(client => client.Ask(answer)).Distinct().Count() == 1);

    [Theory]
    [InlineData(GameType.shooter)]
    [InlineData(GameType.teams)]
    public void All_see_the_same_clock_scores_and_places(GameType type)
    {
        var first = Enter(type, seconds: 25);
        Until(() => first.Ask(BattleClient.Bots) == 5);
        var second = Enter(type, seconds: 25);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Bots) == 4));
        Assert.InRange(first.Ask(BattleClient.SecondsLeft) - second.Ask(BattleClient.SecondsLeft), -1, 1);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.IsOver)));
        AllAgree(BattleClient.Scores);
        AllAgree(BattleClient.TeamScores);
    }

    [Fact]
    public void When_the_master_is_gone_his_bots_are_replaced()
    {
        var (first, second) = (Enter(GameType.teams, seconds: 60), Enter(GameType.teams, seconds: 60));
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Bots) == 4));
        clients.Remove(first);
        first.Do(BattleClient.Quit);
        first.Dispose();
        Until(() => second.Ask(BattleClient.IsMaster) && second.Ask(BattleClient.Bots) == 5);
    }
}
