using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>A monster that one client runs, seen by the others.</summary>
public sealed class SharedMonsterTests : Gathering
{
    private protected override string State(SeparateGame client) => $"{client.Ask(MonsterClient.Alive)}; {client.Ask(MonsterClient.Kills)}";

    [Fact]
    public void All_see_it_in_one_place_with_the_same_wounds_and_count_who_killed_it()
    {
        var (first, second) = (Enter(GameType.none, 90), Enter(GameType.none, 90));
        first.Do(MonsterClient.Make, "Walker");
        Until(() => second.Ask(MonsterClient.OfFirst) > 0);
        var whole = first.Ask(MonsterClient.OfFirst);
        second.Do(MonsterClient.Wound, 20);
        first.Do(MonsterClient.Wound, 10);
        Enter(GameType.none, 90);                    // comes when it is wounded
        AllAgree(MonsterClient.Alive);
        Assert.Equal(whole - 30, first.Ask(MonsterClient.OfFirst));

        Until(() => clients.Exists(static client => client.Ask(MonsterClient.IsHurt)));          // it has come to one of them, and stands still
        Until(() => clients.Select(static client => client.Ask(MonsterClient.Place)).All(place => Near(place, first.Ask(MonsterClient.Place))));
        second.Do(MonsterClient.Wound, whole);
        UntilAll(MonsterClient.Alive, "");
        AllAgree(MonsterClient.Kills);
        Assert.Contains("player 2 1", first.Ask(MonsterClient.Kills));
    }

    /// <summary>It has left the place where it was made, and stands before somebody.</summary>
    /// <param name="isSlow">His machine takes more than a frame to make anew what is in the room: the monster comes after his avatar.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void A_broken_link_heals_no_monster_and_sets_none_back(bool isSlow)
    {
        var maker = EnterSafely(GameType.none, 90);
        if (isSlow) maker.Do(MonsterClient.MakeSlowThings, 1);
        maker.Do(MonsterClient.Make, "Walker");
        var begin = maker.Ask(MonsterClient.Place);
        Until(() => !Near(begin, maker.Ask(MonsterClient.Place)));
        maker.Do(MonsterClient.Wound, 10);
        var (wounded, there) = (maker.Ask(MonsterClient.Alive), Array.Empty<float>());
        LineOf(maker).Cut = true;
        Until(() => !maker.Ask(BattleClient.IsLinked), () => there = maker.Ask(MonsterClient.Place) is { Length: > 0 } place ? place : there);
        LineOf(maker).Cut = false;
        Until(() => maker.Ask(MonsterClient.OfFirst) > 0);
        Assert.Equal(wounded, maker.Ask(MonsterClient.Alive));
        Assert.True(Near(there, maker.Ask(MonsterClient.Place)));
    }

    /// <summary>He alone decides its death.</summary>
    [Theory, InlineData(20), InlineData(1000)]
    public void What_a_friend_does_to_a_monster_counts_although_its_owner_was_cut_off(int damage)
    {
        var (maker, friend) = (EnterSafely(GameType.none, 90), EnterSafely(GameType.none, 90));
        maker.Do(MonsterClient.Make, "Walker");
        Until(() => friend.Ask(MonsterClient.OfFirst) > 0);
        var left = friend.Ask(MonsterClient.OfFirst) - damage;
        LineOf(maker).Cut = true;
        Frames(0.2f);                                    // what was still on its way tells of a whole one
        friend.Do(MonsterClient.Wound, damage);
        WhileCutOff(maker);
        UntilAll(MonsterClient.OfFirst, Math.Max(0, left));
        Frames(0.5f);
        Assert.Equal(Math.Max(0, left), maker.Ask(MonsterClient.OfFirst));
        AllAgree(MonsterClient.Kills);
        Assert.Contains($"player 2 {(left > 0 ? 0 : 1)}", maker.Ask(MonsterClient.Kills));
    }

    /// <summary>It dies when the link is already broken, and nobody has noticed yet.</summary>
    [Fact]
    public void A_broken_link_raises_no_monster_from_the_dead()
    {
        var (maker, friend) = (EnterSafely(GameType.none, 90), EnterSafely(GameType.none, 90));
        maker.Do(MonsterClient.Make, "Walker");
        Until(() => friend.Ask(MonsterClient.OfFirst) > 0);
        LineOf(maker).Cut = true;
        maker.Do(MonsterClient.Wound, 1000);
        WhileCutOff(maker);
        UntilAll(MonsterClient.Alive, "");
        Frames(0.5f);
        Assert.All(clients, static client => Assert.Equal("", client.Ask(MonsterClient.Alive)));
    }

    static bool Near(float[] one, float[] other) => one.Length == 3 && other.Length == 3 && Enumerable.Range(0, 3).All(axis => MathF.Abs(one[axis] - other[axis]) < 0.6f);
}
