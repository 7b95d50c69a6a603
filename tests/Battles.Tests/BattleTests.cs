using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Whole clients in one battle, with bots: all must tell the same story.</summary>
public sealed class BattleTests : Gathering
{
    /// <summary>s. None of what is played meanwhile lasts so long.</summary>
    const int Long = 1200;

    [Theory]
    [InlineData(GameType.shooter, 3, 60)]                // nobody gets in during the last half
    [InlineData(GameType.teams, 2, 30)]
    public void All_see_the_same_clock_scores_and_places(GameType type, int players, int seconds)
    {
        const int seats = 6;
        for (var present = 1; present <= players; present++)
        {
            Enter(type, seconds);                    // each comes when the others have played for a while
            UntilAll(BattleClient.Bots, seats - present);
        }
        AssertSameClock();
        UntilAll(BattleClient.IsOver);
        AllAgree(BattleClient.Scores);
        AllAgree(BattleClient.TeamScores);
    }

    [Fact]
    public void Who_comes_takes_the_place_of_a_bot_that_has_done_little()
    {
        var first = Enter(GameType.shooter, Long);
        Until(() => first.Ask(BattleClient.Bots) == 5);
        first.Do(BattleClient.PraiseFirstBot, 50);
        Enter(GameType.shooter, Long);
        UntilAll(BattleClient.Bots, 4);
        Assert.InRange(first.Ask(BattleClient.MostFrags), 50, 99);
    }

    [Fact]
    public void When_the_master_is_gone_his_bots_are_replaced()
    {
        var (first, second) = (Enter(GameType.teams, Long), Enter(GameType.teams, Long));
        UntilAll(BattleClient.Bots, 4);
        clients.Remove(first);
        first.Do(BattleClient.Quit);
        first.Dispose();
        Until(() => second.Ask(BattleClient.IsMaster) && second.Ask(BattleClient.Bots) == 5);
    }

    [Fact]
    public void Who_loses_his_link_is_led_back_to_his_avatar_his_score_and_his_bots()
    {
        var (first, second) = (Enter(GameType.teams, Long), Enter(GameType.teams, Long));
        // Four may also be all that the first one still runs: two of them would go a moment later.
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Bots) == 4 && client.Ask(BattleClient.OwnBots) == 2 && client.Ask(BattleClient.IsEven)));
        first.Do(BattleClient.Earn, 7);
        Until(() => second.Ask(BattleClient.Scores).Contains("player 1 of 0 7:"));
        var before = first.Ask(BattleClient.OwnObjects);
        first.Do(BattleClient.Fall);
        var deaths = first.Ask(BattleClient.OwnDeaths);
        first.Do(BattleClient.OpenHud);
        Until(() => first.Ask(BattleClient.ClearChat));

        WhileCutOff(first, () =>
        {
            Until(() => second.Ask(BattleClient.IsMaster));
            second.Do(BattleClient.Score, 5);
        });
        Until(() => first.Ask(BattleClient.OwnObjects) == before);
        Assert.DoesNotMatch("left|joined", first.Ask(BattleClient.Chat));               // the bots have played on
        Assert.InRange(first.Ask(BattleClient.OwnDeaths), deaths, deaths + 1);
        AllAgree(BattleClient.Scores);
        AllAgree(BattleClient.TeamScores);
        Assert.Contains("player 1 of 0 7:", second.Ask(BattleClient.Scores));
        AssertSameClock();
    }

    [Fact]
    public void A_broken_link_loads_no_weapon_that_waits_in_its_slot()
    {
        var client = EnterSafely(GameType.shooter, Long);
        Take(Key.D2, "0 ");
        client.Do(BattleClient.Tire, (100, 3));
        Take(Key.D1, "35 ");
        WhileCutOff(client);
        Frames(0.5f);
        Take(Key.D2, "0 ");
        Assert.Equal(3, client.Ask(BattleClient.Left).Rounds);

        void Take(Key key, string weapon)
        {
            Press(client, key);
            Until(() => client.Ask(BattleClient.Armed).StartsWith(weapon));
        }
    }

    /// <summary>It takes more than a second over what stood in the room before him.</summary>
    [Fact]
    public void A_slow_machine_gives_nobody_a_twin_after_a_broken_link()
    {
        var friend = EnterSafely(GameType.none, Long);
        friend.Do(MonsterClient.MakeSlowThings, 60);
        var late = Enter(GameType.none, Long);
        Until(() => friend.Ask(BattleClient.Avatars) == 2);
        var own = late.Ask(BattleClient.OwnObjects);
        late.Do(MonsterClient.KnowSlowThings);
        WhileCutOff(late);
        Frames(1.5f);
        Assert.Equal(own, late.Ask(BattleClient.OwnObjects));
        Assert.Equal(2, friend.Ask(BattleClient.Avatars));
    }

    /// <summary>A foe's weapon that he has taken up, with the rounds that are left in it.</summary>
    [Fact]
    public void A_broken_link_takes_no_weapon_that_was_found()
    {
        var client = EnterSafely(GameType.teams, Long);
        client.Do(BattleClient.TakeUp, (8, 4));
        var armed = client.Ask(BattleClient.Armed);
        WhileCutOff(client);
        Frames(0.5f);
        Assert.Equal(armed, client.Ask(BattleClient.Armed));
    }

    /// <summary>Before he hears more of them. In a race somebody has come to the weapon of another rung.</summary>
    [Theory]
    [InlineData(GameType.teams), InlineData(GameType.gungame)]
    public void Who_comes_late_sees_at_once_what_the_others_have_in_their_hands(GameType type)
    {
        var first = EnterSafely(type, Long);
        first.Do(BattleClient.Earn, 3);
        Until(() => first.Ask(GoalClient.Strike));
        Until(() => first.Ask(BattleClient.OwnFrags) == 4);
        Frame();
        first.Do(BattleClient.EndStream);
        var own = first.Ask(BattleClient.OwnId);
        var late = Enter(type, Long);
        Until(() => late.Ask(BattleClient.HandOf, own) is not null);
        Assert.Equal(first.Ask(BattleClient.HandOf, own), late.Ask(BattleClient.HandOf, own));
    }

    /// <summary>No bot takes a seat in their room.</summary>
    [Fact]
    public void Who_has_no_foes_left_among_friends_is_told_so()
    {
        for (var player = 1; player <= 3; player++)
        {
            var client = Send(GameType.shooter, Long, kind: SubGameType.closed);
            Until(() => client.Ask(BattleClient.IsInBattle));
        }
        var last = clients[0];
        last.Do(BattleClient.OpenHud);
        Until(() => last.Ask(BattleClient.Avatars) == 3);
        Leave();
        Frames(0.5f);
        Assert.NotEqual("Nobody is left to fight.", last.Ask(BattleClient.News));
        Leave();
        Until(() => last.Ask(BattleClient.News) == "Nobody is left to fight.");

        void Leave()
        {
            var leaver = clients[^1];
            leaver.Do(BattleClient.Quit);
            Kill(leaver);
            Until(() => last.Ask(BattleClient.Avatars) == clients.Count);
        }
    }

    /// <summary>He comes back when it is over, and reads what he had reached.</summary>
    [Fact]
    public void Who_leads_has_won_also_if_his_link_breaks_just_before_the_end()
    {
        var (leader, other) = (Enter(GameType.shooter, seconds: 60), Enter(GameType.shooter, seconds: 60));
        leader.Do(BattleClient.Earn, 90);
        Until(() => other.Ask(BattleClient.MostFrags) == 90);
        WhileCutOff(leader, () =>
        {
            foreach (var client in clients) client.Do(GoalClient.Wait);
            Until(() => other.Ask(BattleClient.IsOver));
            Frames(0.2f);
        });
        Until(() => leader.Ask(BattleClient.IsOver));
        Assert.Equal($"{EndGameType.win}", leader.Ask(BattleClient.HowItEnded));
    }

    /// <summary>By his own clock it would go on for long.</summary>
    [Fact]
    public void Whose_link_is_broken_as_the_last_point_falls_hears_that_his_side_has_won()
    {
        var (red, blue) = (Enter(GameType.teams, Long), Enter(GameType.teams, Long));
        Assert.Equal([0, 1], clients.Select(static client => client.Ask(GoalClient.Side)));
        foreach (var client in clients) client.Do(BattleClient.Remember, (249, 0));
        WhileCutOff(red, () =>
        {
            blue.Do(BattleClient.Remember, (250, 0));
            Until(() => blue.Ask(BattleClient.IsOver));
        });
        Until(() => red.Ask(BattleClient.IsOver));
        Assert.Equal($"{EndGameType.win}", red.Ask(BattleClient.HowItEnded));
    }

    /// <summary>He who led it has gone meanwhile.</summary>
    [Fact]
    public void Who_leads_a_battle_that_began_while_he_was_loading_asks_how_it_stands()
    {
        var first = Enter(GameType.teams, Long);
        var second = Send(GameType.teams, Long);
        Until(() => second.Ask(BattleClient.IsLoading));
        second.Do(BattleClient.HoldWorld, true);
        var third = Enter(GameType.teams, Long);
        Until(() => third.Ask(BattleClient.FallToFoe));
        Until(() => first.Ask(BattleClient.TeamScores) != "0:0:0:0");
        third.Do(GoalClient.Wait);
        Kill(first);
        Until(() => second.Ask(BattleClient.IsMaster));
        second.Do(BattleClient.HoldWorld, false);
        Until(() => second.Ask(BattleClient.IsInBattle));
        AllAgree(BattleClient.TeamScores);
        Until(() => Math.Abs(second.Ask(BattleClient.SecondsLeft) - third.Ask(BattleClient.SecondsLeft)) <= 1);
    }

    /// <summary>The room never hears of the avatar that he makes on the dead link.</summary>
    [Fact]
    public void Whose_link_breaks_while_he_loads_still_gets_into_the_battle()
    {
        var first = Enter(GameType.teams, Long);
        var second = Send(GameType.teams, Long);
        Until(() => second.Ask(BattleClient.IsLoading));
        second.Do(BattleClient.HoldWorld, true);
        Until(() => second.Ask(BattleClient.CouldEnter));
        LineOf(second).Cut = true;                       // he enters before anybody notices
        second.Do(BattleClient.HoldWorld, false);
        Until(() => second.Ask(BattleClient.IsInBattle));
        Until(() => !second.Ask(BattleClient.IsLinked));
        LineOf(second).Cut = false;
        Until(() => second.Ask(BattleClient.Own).Contains("alive") && clients.TrueForAll(static client => client.Ask(BattleClient.Bots) == 4));
    }

    [Fact]
    public void Nobody_plays_on_behind_the_last_pages()
    {
        var client = Enter(GameType.shooter, seconds: 5);
        Until(() => client.Ask(BattleClient.IsOver));
        Assert.False(client.Ask(GoalClient.IsRoomOpen));                 // a player who came now would stand among them
        WhileCutOff(client);
        Assert.True(client.Ask(BattleClient.Rests));
    }

    [Fact]
    public void Whose_hits_come_too_late_reads_that_his_line_is_slow()
    {
        var shooter = Enter(GameType.shooter, seconds: 600);
        shooter.Do(BattleClient.OpenHud);
        Until(() => shooter.Ask(BattleClient.OwnFrags) > 0, Shoot);
        Assert.False(Reads());
        LineOf(shooter).Latency = 200;
        Until(Reads, Shoot);

        void Shoot() => shooter.Do(BattleClient.Shoot);
        bool Reads() => shooter.Ask(BattleClient.Chat).Contains("Your connection is slow.");
    }

    /// <summary>The master's line is slow, and another's points come while he answers.</summary>
    [Fact]
    public void Who_comes_while_points_are_counted_misses_none()
    {
        Enter(GameType.teams, seconds: 600, new Line(time) { Latency = 300 });
        var victim = Enter(GameType.teams, seconds: 600);
        foreach (var client in clients) client.Do(BattleClient.HurryBack);
        for (var late = 0; late < 3; late++)
        {
            var client = Send(GameType.teams, seconds: 600);
            client.Do(BattleClient.HurryBack);
            Until(() => client.Ask(BattleClient.IsLoading));
            client.Do(BattleClient.HoldWorld, true);
            Until(() => client.Ask(BattleClient.CouldEnter));
            client.Do(BattleClient.HoldWorld, false);                // now he asks how it stands
            for (var falls = 0; falls < 3; falls++)
            {
                Frames(0.15f);
                Until(() => victim.Ask(BattleClient.FallToFoe));
            }
            Until(() => client.Ask(BattleClient.IsInBattle));
        }
        AllAgree(BattleClient.TeamScores);
    }

    /// <summary>Else the tests of battles would fail now and then, and nobody could tell why.</summary>
    [Fact]
    public void The_same_luck_brings_all_of_them_the_same_battle()
    {
        Assert.Equal(Story(), Story());

        static string Story()
        {
            using var battle = new BattleTests();
            for (var i = 0; i < 2; i++) battle.Enter(GameType.shooter, Long, new Line(battle.time) { Latency = 50, Jitter = 20, Loss = 0.05 });
            for (var i = 0; i < 1000; i++)
            {
                foreach (var client in battle.clients) client.Do(BattleClient.Shoot);
                battle.Frame();
            }
            return string.Join('\n', battle.clients.Select(static client => client.Ask(BattleClient.HowAllStand)));
        }
    }

    /// <summary>Everybody shoots at everybody, the players too, over a line that is slow and loses much.</summary>
    [Fact]
    public void Over_a_bad_line_all_count_the_same_and_see_everybody_who_lives()
    {
        const int seconds = 50;                          // nobody gets in during the last thirty
        for (var i = 0; i < 2; i++) Enter(GameType.shooter, seconds, new Line(time) { Latency = 50, Jitter = 20, Loss = 0.05 });
        var hidden = new Dictionary<int, float>();
        var (longest, who) = (0f, 0);
        Until(() =>
        {
            foreach (var client in clients) client.Do(BattleClient.Shoot);
            var living = clients.SelectMany(static client => client.Ask(BattleClient.OwnLiving)).ToHashSet();
            var unseen = clients.SelectMany(static client => client.Ask(BattleClient.Unseen)).Where(living.Contains).ToHashSet();
            foreach (var seen in hidden.Keys.Except(unseen).ToArray()) hidden.Remove(seen);
            foreach (var avatar in unseen)
                if (!hidden.TryAdd(avatar, Now) && Now - hidden[avatar] > longest) (longest, who) = (Now - hidden[avatar], avatar);
            return clients.TrueForAll(static client => client.Ask(BattleClient.IsOver));
        });
        Assert.True(longest < 1, $"{who} lived unseen for {longest:0.0} s");
        AllAgree(BattleClient.Scores);
        Assert.All(clients, static client => Assert.True(client.Ask(BattleClient.OwnFrags) > 0, client.Ask(BattleClient.Scores)));
    }
}
