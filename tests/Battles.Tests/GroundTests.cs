using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Ground that pays, in a battle of several clients: all must see the same owners and scores.</summary>
public sealed class GroundTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(GoalClient.Owners)}, {client.Ask(BattleClient.TeamScores)}, {client.Ask(BattleClient.SecondsLeft)} s, {client.Ask(BattleClient.Own)} {client.Ask(BattleClient.Scores)}";

    /// <summary>No bot stands there, too, and keeps whoever fights nobody from taking it.</summary>
    public GroundTests() => IsPeaceful = true;

    SeparateGame EnterSafely() => EnterSafely(GameType.dominating, seconds: 600);

    void AllSee(string owners) => UntilAll(GoalClient.Owners, owners);

    [Fact]
    public void Owners_and_scores_are_the_same_for_all_also_for_who_comes_late_and_without_the_master()
    {
        var (red, blue) = (EnterSafely(), EnterSafely());
        red.Do(GoalClient.ToPoint, 0);
        blue.Do(GoalClient.ToPoint, 2);
        AllSee("0 -1 1");
        EnterSafely();
        AllSee("0 -1 1");
        UntilAll(BattleClient.SecondTeamsScore, static answer => answer > 0);
        Kill(red);
        blue.Do(GoalClient.ToPoint, 0);
        AllSee("1 -1 1");
        Until(() => blue.Ask(BattleClient.SecondTeamsScore) >= 4);
        Until(() => blue.Ask(BattleClient.IsMaster));
        foreach (var client in clients)
        {
            client.Do(GoalClient.Hasten);
            client.Do(BattleClient.Remember, (0, 100));
        }
        UntilAll(BattleClient.IsOver);
        AllAgree(BattleClient.TeamScores);
        AllAgree(BattleClient.Scores);
    }

    [Fact]
    public void Who_comes_back_finds_out_that_his_ground_is_nobodys_any_more()
    {
        var (red, blue) = (EnterSafely(), EnterSafely());
        blue.Do(GoalClient.ToPoint, 2);
        AllSee("-1 -1 1");
        blue.Do(GoalClient.StepAside);
        WhileCutOff(blue, () =>
        {
            red.Do(GoalClient.ToPoint, 2);
            Until(() => red.Ask(GoalClient.Owners) == "-1 -1 -1");
            red.Do(GoalClient.StepAside);
        });
        AllSee("-1 -1 -1");
    }
}
