using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Rounds about a bomb in a battle of several clients: all must count the same.</summary>
public sealed class BombTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.TeamScores)}, planted {client.Ask(BombClient.IsPlanted)}, carriers {client.Ask(BombClient.Carriers)}, pause {client.Ask(BombClient.IsPause)}, "
        + $"{client.Ask(BombClient.Living)} live, {client.Ask(BattleClient.SecondsLeft)} s, {client.Ask(BattleClient.Own)}";

    public BombTests() => IsPeaceful = true;

    SeparateGame Enter(Line? line = null) => EnterSafely(GameType.bomb, seconds: 600, line);

    void AllCount(string scores) => UntilAll(BattleClient.TeamScores, scores);

    /// <summary>The next round has begun: nobody is dead, and one attacker has the only bomb.</summary>
    SeparateGame Carrier()
    {
        Until(() => clients.TrueForAll(static client => !client.Ask(BombClient.IsPause) && !client.Ask(BombClient.IsPlanted)) && clients.Sum(static client => client.Ask(BombClient.Carriers)) == 1);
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
        UntilAll(BombClient.IsPlanted);
        var late = Enter();
        Until(() => late.Ask(BombClient.IsPlanted));
        Until(() => !blue.Ask(BombClient.IsPlanted), () => blue.Do(BombClient.Disarm));
        AllCount("0:1:0:0");

        // The master's program ends while the next one is planted: that round counts for nobody.
        Carrier().Do(BombClient.Plant);
        UntilAll(BombClient.IsPlanted);
        Kill(master);
        UntilAll(BombClient.IsPause);
        Carrier();
        AllCount("0:1:0:0");
        AssertSameClock();

        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        AllCount("1:1:0:0");
        Carrier();
        foreach (var client in clients) client.Do(BattleClient.Remember, (9, 1));
        clients[0].Do(BattleClient.Score, 1);
        UntilAll(BattleClient.IsOver);
        AllAgree(BattleClient.TeamScores);
    }

    [Fact]
    public void Who_comes_back_still_carries_the_bomb_or_lies_dead_until_the_next_round()
    {
        var (master, blue, red) = (Enter(), Enter(), Enter());
        Carrier();
        master.Do(BattleClient.Fall);
        Until(() => red.Ask(BombClient.Carries), () => red.Do(BombClient.TakeUp));
        WhileCutOff(red);
        Until(() => red.Ask(BombClient.Carries));
        AllAgree(BombClient.Living);                     // the master lies there for him, too

        red.Do(BattleClient.Fall);
        Until(() => blue.Ask(BombClient.Living) == red.Ask(BombClient.Living));
        WhileCutOff(red);
        Assert.Contains("dead", red.Ask(BattleClient.Own));
        AllAgree(BombClient.Living);

        // He misses how the next one begins.
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Red);
        Until(() => blue.Ask(BombClient.IsPause));
        Frames(4);
        WhileCutOff(red, () => Until(() => !blue.Ask(BombClient.IsPause)));
        Until(() => red.Ask(BattleClient.Own).Contains("alive"));
        AllAgree(BombClient.Living);
    }

    [Fact]
    public void Who_falls_on_a_dead_link_comes_back_with_the_next_round_and_no_sooner()
    {
        var (_, blue, red) = (Enter(), Enter(), Enter());
        Carrier();
        LineOf(red).Cut = true;
        red.Do(BattleClient.Fall);
        WhileCutOff(red);
        Assert.Contains("dead", red.Ask(BattleClient.Own));
        AllAgree(BombClient.Living);
        AllAgree(BattleClient.Scores);                   // his death counts once

        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        Until(() => blue.Ask(BombClient.IsPause));
        Carrier();
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Blue);
        Until(() => blue.Ask(BombClient.IsPause));
        Frames(4);
        LineOf(red).Cut = true;
        red.Do(BattleClient.Fall);
        WhileCutOff(red, () => Until(() => !blue.Ask(BombClient.IsPause)));
        Until(() => red.Ask(BattleClient.Own).Contains("alive"));
        AllAgree(BombClient.Living);
    }

    [Fact]
    public void A_planted_bomb_goes_on_counting_for_who_comes_late_and_when_its_planter_comes_back()
    {
        var (master, _, red) = (Enter(), Enter(), Enter());
        Carrier();
        red.Do(BombClient.Plant);
        UntilAll(BombClient.IsPlanted);
        WhileCutOff(red);
        var late = Enter();
        UntilAll(BombClient.IsPlanted);
        var left = master.Ask(BombClient.Clock);
        Assert.InRange(left, 1, (int)BombController.bombCountdownTime - 2);
        Assert.All((SeparateGame[])[red, late], client => Assert.InRange(client.Ask(BombClient.Clock), left - 1, left + 1));
    }

    /// <summary>The relay was away, or everybody's network: nobody was in the room when the next round began.</summary>
    [Fact]
    public void The_next_round_brings_the_dead_back_although_it_began_while_all_were_cut_off()
    {
        var line = new Line(time);
        for (var i = 0; i < 3; i++) Enter(line);
        Carrier();
        foreach (var client in clients) client.Do(BombClient.Fall, TeamControllerBase.Red);
        UntilAll(BombClient.IsPause);
        Frames(2);
        line.Cut = true;
        Until(() => clients.TrueForAll(static client => !client.Ask(BattleClient.IsLinked) && !client.Ask(BombClient.IsPause)));
        line.Cut = false;
        Until(() =>
        {
            Assert.All(clients, static client => Assert.False(client.Ask(BombClient.IsPause)));          // that would be the round after it
            return clients.TrueForAll(static client => client.Ask(BattleClient.Own).Contains("alive"));
        });
        Carrier();
        AllCount("0:1:0:0");
    }
}
