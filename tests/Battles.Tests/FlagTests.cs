using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Flags in a battle of several clients: all must see the same one with the same bearer.</summary>
public sealed class FlagTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(GoalClient.HowFlagsStand)} {client.Ask(BattleClient.TeamScores)} {client.Ask(BattleClient.Own)} {client.Ask(BattleClient.Scores)}";

    SeparateGame EnterSafely() => EnterSafely(GameType.captureTheFlag, seconds: 600);

    void AllSee(string flags) => UntilAll(GoalClient.HowFlagsStand, flags);

    void AllSeeItAtOnePlace() => Until(() => clients.TrueForAll(client =>
        Vector3.Distance(client.Ask(GoalClient.BluesFlag), clients[0].Ask(GoalClient.BluesFlag)) < 0.5f));

    [Fact]
    public void Who_is_long_in_choosing_his_side_leaves_the_others_their_clock()
    {
        EnterSafely();
        var late = Send(GameType.captureTheFlag, seconds: 600);
        Until(() => late.Ask(BattleClient.IsLoading));
        late.Do(BattleClient.HoldWorld, true);
        late.Do(BattleClient.OpenHud);
        Until(() => late.Ask(BattleClient.CouldEnter));
        late.Do(BattleClient.HoldWorld, false);
        Frames(8);
        Assert.False(late.Ask(BattleClient.IsInBattle));
        Press(late, Key.Return);
        Until(() => late.Ask(BattleClient.IsInBattle));
        AssertSameClock();
    }

    [Fact]
    public void One_takes_it_all_see_him_also_who_comes_late_and_when_he_vanishes_it_lies_there()
    {
        var (red, blue, other) = (EnterSafely(), EnterSafely(), EnterSafely());
        Assert.Equal([0, 1, 0], clients.Select(static client => client.Ask(GoalClient.Side)));

        // Two of a side at once.
        red.Do(GoalClient.ToTheirFlag);
        other.Do(GoalClient.ToTheirFlag);
        UntilAll(GoalClient.HowFlagsStand, static answer => answer.Contains("captured"));
        AllAgree(GoalClient.HowFlagsStand);
        Assert.Single(clients, static client => client.Ask(GoalClient.Carries));
        var bearer = red.Ask(GoalClient.Carries) ? red : other;
        var late = EnterSafely();
        AllSee($"onBase:0 captured:{bearer.Ask(BattleClient.OwnId)}");

        red.Do(GoalClient.ToOwnBase);
        other.Do(GoalClient.ToOwnBase);
        UntilAll(BattleClient.TeamScores, "1:0:0:0");
        AllSee($"onBase:0 onBase:{bearer.Ask(BattleClient.OwnId)}");

        // The master himself falls, and lives on without the flag.
        red.Do(GoalClient.ToTheirFlag);
        UntilAll(GoalClient.HowFlagsStand, static answer => answer.Contains("captured"));
        var first = red.Ask(BattleClient.OwnId);
        AllSeeItAtOnePlace();                            // its bearer has come from far away
        red.Do(GoalClient.Leap);
        red.Do(BattleClient.Fall);
        AllSee($"onBase:0 dropped:{first}");
        AllSeeItAtOnePlace();
        blue.Do(GoalClient.ToOwnFlag);
        AllSee($"onBase:0 onBase:{blue.Ask(BattleClient.OwnId)}");

        // The master's program ends while he has it.
        Until(() => red.Ask(BattleClient.Own).Contains("alive"));
        blue.Do(GoalClient.StepAside);                   // or he would put it back
        red.Do(GoalClient.ToTheirFlag);
        AllSee($"onBase:0 captured:{first}");
        Kill(red);
        AllSee($"onBase:0 dropped:{first}");
        UntilAll(GoalClient.HowFlagsStand, "onBase:0 onBase:0");
        AllAgree(BattleClient.TeamScores);
    }

    /// <summary>A player who loses his link no longer sees the flag's bearer.</summary>
    [Fact]
    public void Who_comes_back_or_late_finds_each_flag_where_it_is()
    {
        var (red, blue) = (EnterSafely(), EnterSafely());
        var bearer = red.Ask(BattleClient.OwnId);
        red.Do(GoalClient.ToTheirFlag);
        AllSee($"onBase:0 captured:{bearer}");
        WhileCutOff(blue, () =>
        {
            red.Do(GoalClient.ToOwnBase);
            Until(() => red.Ask(BattleClient.TeamScores) == "1:0:0:0");
        });
        AllSee($"onBase:0 onBase:{bearer}");

        red.Do(GoalClient.ToTheirFlag);
        AllSee($"onBase:0 captured:{bearer}");
        red.Do(GoalClient.Leap);
        red.Do(BattleClient.Fall);
        AllSee($"onBase:0 dropped:{bearer}");
        EnterSafely();
        AllSee($"onBase:0 dropped:{bearer}");
        AllSeeItAtOnePlace();
    }

    /// <summary>Back again, he sees it lie at his feet before he hears over the master's slow line that he still has it.</summary>
    [Fact]
    public void Who_comes_home_with_a_flag_on_a_dead_link_scores_once()
    {
        var (red, master) = (EnterSafely(), EnterSafely());
        LineOf(master).Latency = 200;
        red.Do(GoalClient.ToTheirFlag);
        AllSee($"onBase:0 captured:{red.Ask(BattleClient.OwnId)}");
        LineOf(red).Cut = true;
        red.Do(GoalClient.ToOwnBase);
        WhileCutOff(red);
        UntilAll(BattleClient.TeamScores, static answer => answer != "0:0:0:0");
        Frames(0.5f);
        Assert.All(clients, static client => Assert.Equal("1:0:0:0", client.Ask(BattleClient.TeamScores)));
    }

    [Fact]
    public void Nobody_reads_that_he_dropped_the_flag_with_which_he_came_back()
    {
        var (red, _) = (EnterSafely(), EnterSafely());
        red.Do(GoalClient.ShowHud);
        red.Do(GoalClient.ToTheirFlag);
        AllSee($"onBase:0 captured:{red.Ask(BattleClient.OwnId)}");
        Assert.Contains(red.Ask(GoalClient.TakesFlag), red.Ask(GoalClient.News));
        WhileCutOff(red);
        Until(() => red.Ask(GoalClient.Carries));
        Assert.DoesNotContain(red.Ask(GoalClient.DropsFlag), red.Ask(GoalClient.News));
    }
}
