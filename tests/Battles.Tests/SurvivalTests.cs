using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Friends against waves: all fight the same one, whoever comes late or goes.</summary>
public sealed class SurvivalTests : Gathering
{
    private protected override string State(SeparateGame client) => $"{client.Ask(MonsterClient.Wave)}; {client.Ask(MonsterClient.Alive)}; {client.Ask(MonsterClient.Fallen)}; {client.Ask(MonsterClient.Kills)}";

    SeparateGame Join() => EnterSafely(GameType.survival, seconds: 300);

    void FightUntil(Func<bool> condition) => Until(condition, () => clients.ForEach(static client => client.Do(MonsterClient.Wound, 1000)));

    [Fact]
    public void All_fight_the_same_wave_also_who_comes_late_and_after_the_master_is_killed()
    {
        var (first, second) = (Join(), Join());
        UntilAll(MonsterClient.Wave, "wave 0");
        FightUntil(() => clients.TrueForAll(static client => client.Ask(MonsterClient.Wave) == "endwave 0"));
        var third = Join();
        AllAgree(MonsterClient.Wave);
        AllAgree(MonsterClient.Kills);
        Until(() => clients.TrueForAll(static client => client.Ask(MonsterClient.Wave) == "wave 1" && client.Ask(MonsterClient.Count) >= 3));

        FightUntil(() => third.Ask(MonsterClient.Killed) >= 3);
        Kill(first);
        Until(() => second.Ask(BattleClient.IsMaster) || third.Ask(BattleClient.IsMaster));
        FightUntil(() => clients.TrueForAll(static client => client.Ask(MonsterClient.Wave) == "endwave 1"));
        AllAgree(MonsterClient.Kills);
    }

    [Fact]
    public void Who_falls_is_helped_up_and_all_lose_when_nobody_stands()
    {
        var (first, second) = (Join(), Join());
        first.Do(BattleClient.Fall);
        Until(() => second.Ask(MonsterClient.Fallen) == 1);
        var third = Join();                              // finds him, too
        Until(() => third.Ask(MonsterClient.Fallen) == 1);
        AllAgree(BattleClient.Scores);                   // his death among them
        third.Do(MonsterClient.Help);
        UntilAll(MonsterClient.Fallen, 0);
        Until(() => first.Ask(BattleClient.OwnLiving).Length == 1);
        Until(() => first.Ask(MonsterClient.Magazine) > 0);
        AllAgree(BattleClient.Scores);
        Assert.Equal(1, clients.Sum(static client => client.Ask(MonsterClient.Saves)));

        Until(() => first.Ask(MonsterClient.Wave).StartsWith("wave"));
        foreach (var client in clients) client.Do(BattleClient.Fall);
        UntilAll(BattleClient.IsOver);
    }

    /// <summary>He comes when one of them has lain there for long, and is still loading as the last one falls.</summary>
    [Fact]
    public void Nobody_has_lost_while_a_friend_is_on_his_way()
    {
        var (first, second) = (Join(), Join());
        first.Do(BattleClient.Fall);
        FrameTime = 0.1f;
        Frames(BattleControllerScript.LongestLoading + 5);
        Assert.All(clients, static client => Assert.Equal(1, client.Ask(MonsterClient.Fallen)));

        var friend = Send(GameType.survival, seconds: 300);
        Until(() => friend.Ask(BattleClient.IsLoading));
        friend.Do(BattleClient.HoldWorld, true);
        second.Do(BattleClient.Fall);
        Until(() => first.Ask(MonsterClient.Fallen) == 2);
        Frames(3);
        Assert.DoesNotContain(clients, static client => client.Ask(BattleClient.IsOver));
    }

    /// <param name="heard">False if he fell on the dead link, before anybody noticed.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_lies_on_the_ground_lies_there_also_when_his_link_was_broken(bool heard)
    {
        var (friend, fallen) = (Join(), Join());
        Until(() => friend.Ask(BattleClient.Avatars) == 2);
        LineOf(fallen).Cut = !heard;
        fallen.Do(BattleClient.Fall);
        if (heard) Until(() => friend.Ask(MonsterClient.Fallen) == 1);
        WhileCutOff(fallen);
        Join();
        Until(() => clients.TrueForAll(static client => client.Ask(MonsterClient.Fallen) == 1 && client.Ask(BattleClient.Avatars) == 3));
        Assert.Equal([2, 2, 2], clients.Select(static client => client.Ask(BattleClient.Living)));
        friend.Do(MonsterClient.Help);
        UntilAll(BattleClient.Living, 3);
    }

    [Fact]
    public void What_two_reach_for_at_once_one_gets()
    {
        Join();
        Join();
        var all = clients[0].Ask(MonsterClient.Supplies);
        foreach (var client in clients) client.Do(MonsterClient.TakeGrenades);
        UntilAll(MonsterClient.Supplies, all - 1);
        Assert.Single(clients, static client => client.Ask(BattleClient.Grenades) > 0);
    }

    /// <summary>Mines come back with the next wave alone.</summary>
    [Fact]
    public void Who_comes_late_sees_what_is_taken()
    {
        var first = Join();
        Until(() => first.Ask(MonsterClient.Wave) == "wave 0");
        var all = first.Ask(MonsterClient.Supplies);
        first.Do(MonsterClient.TakeMines);
        Until(() => first.Ask(MonsterClient.Supplies) == all - 1);
        var late = Join();
        Until(() => late.Ask(MonsterClient.Supplies) == all - 1);
    }

    /// <summary>Around the car, where the map has one; only one of these two does.</summary>
    [Theory, InlineData("Arena"), InlineData("TownEvening")]
    public void Friends_begin_beside_each_other_at_once_or_late(string map)
    {
        Map = map;
        for (var number = 1; number <= 3; number++)
        {
            Send(GameType.survival, seconds: 300, company: 2);
            if (number > 1) UntilAll(BattleClient.OwnLiving, static answer => answer.Length == 1);
        }
        var places = clients.ConvertAll(static client => client.Ask(BattleClient.Place));
        Assert.All([(0, 1), (0, 2), (1, 2)], pair => Assert.InRange(Vector3.Distance(places[pair.Item1], places[pair.Item2]), 1.5f, 10));
    }

    [Fact]
    public void A_heap_of_rewards_is_gone_for_all_when_a_friend_walks_through_it()
    {
        var (first, second) = (Join(), Join());
        first.Do(MonsterClient.LeaveRewards, (second.Ask(BattleClient.Place), 8));
        UntilAll(MonsterClient.Rewards, 0);
    }
}
