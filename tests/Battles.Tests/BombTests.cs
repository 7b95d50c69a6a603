using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Rounds about a bomb in a battle of several clients: all must count the same.</summary>
public sealed class BombTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.TeamScores)}, planted {client.Ask(BombClient.IsPlanted)}, carriers {client.Ask(BombClient.Carriers)}, pause {client.Ask(BombClient.IsPause)}, "
        + $"{client.Ask(BombClient.Living)} live, {client.Ask(BattleClient.SecondsLeft)} s, {client.Ask(BattleClient.Own)}";

    SeparateGame Enter(int? port = null) => EnterSafely(GameType.bomb, seconds: 600, port);

    /// <summary>Meanwhile nobody fights, neither those bots that come.</summary>
    void Peacefully(Func<bool> condition) => Until(() =>
    {
        foreach (var client in clients) client.Do(BombClient.CalmBots);
        return condition();
    });

    void AllCount(string scores) => Peacefully(() => clients.TrueForAll(client => client.Ask(BattleClient.TeamScores) == scores));

    /// <summary>The next round has begun: nobody is dead, and one attacker has the only bomb.</summary>
    SeparateGame Carrier()
    {
        Peacefully(() => clients.TrueForAll(static client => !client.Ask(BombClient.IsPause) && !client.Ask(BombClient.IsPlanted)) && clients.Sum(static client => client.Ask(BombClient.Carriers)) == 1);
        AllAgree(BombClient.Living);
        Assert.InRange(clients.Max(static client => client.Ask(BattleClient.Avatars)), clients.Count, 8);
        return Assert.Single(clients, static client => client.Ask(BombClient.Carries));
    }

    [Fact]
    public void Rounds_and_scores_are_the_same_for_all_also_for_who_comes_late_and_without_the_master()
    {
        var (master, blue, _) = (Enter(), Enter(), Enter());
        Assert.Equal([0, 1, 0], clients.Select(static client => client.Ask(GoalClient.Side)));

        Carrier().Do(BombClient.Plant);
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPlanted)));
        var late = Enter();
        Peacefully(() => late.Ask(BombClient.IsPlanted));
        Peacefully(() =>
        {
            blue.Do(BombClient.Disarm);
            return !blue.Ask(BombClient.IsPlanted);
        });
        AllCount("0:1:0:0");

        // The master's program ends while the next one is planted: that round counts for nobody.
        Carrier().Do(BombClient.Plant);
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPlanted)));
        Kill(master);
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPause)));
        Carrier();
        AllCount("0:1:0:0");
        AssertSameClock();

        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        AllCount("1:1:0:0");
        Carrier();
        foreach (var client in clients) client.Do(BattleClient.Remember, (9, 1));
        clients[0].Do(BattleClient.Score, 1);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.IsOver)));
        AllAgree(BattleClient.TeamScores);
    }

    [Fact]
    public void Who_comes_back_still_carries_the_bomb_or_lies_dead_until_the_next_round()
    {
        using var way = new UdpForwarder(Port);
        var (master, blue, red) = (Enter(), Enter(), Enter(way.Port));
        Carrier();
        master.Do(BattleClient.Fall);
        Peacefully(() =>
        {
            red.Do(BombClient.TakeUp);
            return red.Ask(BombClient.Carries);
        });
        WhileCutOff(red, way, static () => { });
        Peacefully(() => red.Ask(BombClient.Carries));
        AllAgree(BombClient.Living);                     // the master lies there for him, too

        red.Do(BattleClient.Fall);
        Until(() => blue.Ask(BombClient.Living) == red.Ask(BombClient.Living));
        WhileCutOff(red, way, static () => { });
        Assert.Contains("dead", red.Ask(BattleClient.Own));
        AllAgree(BombClient.Living);

        // He misses how the next one begins.
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Red);
        Peacefully(() => blue.Ask(BombClient.IsPause));
        Frames(4);
        WhileCutOff(red, way, () => Peacefully(() => !blue.Ask(BombClient.IsPause)));
        Peacefully(() => red.Ask(BattleClient.Own).Contains("alive"));
        AllAgree(BombClient.Living);
    }

    [Fact]
    public void Who_falls_on_a_dead_link_comes_back_with_the_next_round_and_no_sooner()
    {
        using var way = new UdpForwarder(Port);
        var (_, blue, red) = (Enter(), Enter(), Enter(way.Port));
        Carrier();
        way.Cut = true;
        red.Do(BattleClient.Fall);
        WhileCutOff(red, way, static () => { });
        Assert.Contains("dead", red.Ask(BattleClient.Own));
        AllAgree(BombClient.Living);
        AllAgree(BattleClient.Scores);                   // his death counts once

        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        Peacefully(() => blue.Ask(BombClient.IsPause));
        Carrier();
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        Peacefully(() => blue.Ask(BombClient.IsPause));
        Frames(4);
        way.Cut = true;
        red.Do(BattleClient.Fall);
        WhileCutOff(red, way, () => Peacefully(() => !blue.Ask(BombClient.IsPause)));
        Peacefully(() => red.Ask(BattleClient.Own).Contains("alive"));
        AllAgree(BombClient.Living);
    }

    [Fact]
    public void A_planted_bomb_goes_on_counting_for_who_comes_late_and_when_its_planter_comes_back()
    {
        using var way = new UdpForwarder(Port);
        var (master, _, red) = (Enter(), Enter(), Enter(way.Port));
        Carrier();
        red.Do(BombClient.Plant);
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPlanted)));
        WhileCutOff(red, way, static () => { });
        var late = Enter();
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPlanted)));
        var left = master.Ask(BombClient.Clock);
        Assert.InRange(left, 1, (int)BombController.bombCountdownTime - 2);
        Assert.All((SeparateGame[])[red, late], client => Assert.InRange(client.Ask(BombClient.Clock), 0, left + 1));        // on a busy machine the room's clock is ahead
    }

    /// <summary>The relay was away, or everybody's network: nobody was in the room when the next round began.</summary>
    [Fact]
    public void The_next_round_brings_the_dead_back_although_it_began_while_all_were_cut_off()
    {
        using var way = new UdpForwarder(Port);
        for (var i = 0; i < 3; i++) Enter(way.Port);
        Carrier();
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Red);
        Peacefully(() => clients.TrueForAll(static client => client.Ask(BombClient.IsPause)));
        Frames(2);
        way.Cut = true;
        Peacefully(() => clients.TrueForAll(static client => !client.Ask(BattleClient.IsLinked) && !client.Ask(BombClient.IsPause)));
        way.Cut = false;
        Peacefully(() =>
        {
            Assert.All(clients, static client => Assert.False(client.Ask(BombClient.IsPause)));          // that would be the round after it
            return clients.TrueForAll(static client => client.Ask(BattleClient.Own).Contains("alive"));
        });
        Carrier();
        AllCount("0:1:0:0");
    }
}
