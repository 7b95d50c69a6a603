using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>The last one standing, seen by whole clients: loot, places and end are the same for all.</summary>
public sealed class RoyaleTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(RoyaleClient.Laid)} laid, {client.Ask(RoyaleClient.Living)} live, {client.Ask(RoyaleClient.Places)}; {client.Ask(BattleClient.Own)}";

    /// <summary>Nobody gets in once the first one chooses where he lands.</summary>
    void EnterTogether(int players, int seconds)
    {
        ComeTogether(players, seconds);
        UntilAll(BattleClient.IsInBattle);
    }

    void ComeTogether(int players, int seconds)
    {
        for (var player = 1; player <= players; player++)
        {
            var client = Send(GameType.battleRoyale, seconds, company: players);
            client.Do(RoyaleClient.KeepPeace);
        }
    }

    /// <summary>All have landed, and each is counted.</summary>
    void AwaitFight()
    {
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Fights) && client.Ask(RoyaleClient.HasCountedAll)));
        AllAgree(RoyaleClient.Living);
    }

    /// <summary>A player who is far away isn't heard; one who comes near is seen where he is, and can be shot.</summary>
    [Fact]
    public void Two_who_meet_see_each_other_and_fight_it_out()
    {
        EnterTogether(2, seconds: 300);
        AwaitFight();
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Living) == 2), () => clients.ForEach(static client => client.Do(RoyaleClient.DropBot)));
        var (first, second) = (new Vector3(104, 20, 54), new Vector3(120, 20, 178));
        clients[0].Do(RoyaleClient.GoTo, first);
        clients[1].Do(RoyaleClient.GoTo, second);
        UntilAll(RoyaleClient.ToOther, static answer => answer > 1000);
        clients[1].Do(RoyaleClient.GoTo, first + new Vector3(3, 0, 0));
        UntilAll(RoyaleClient.ToOther, static answer => answer < 6);
        clients[1].Do(RoyaleClient.EndSafety);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.IsOver)), () => clients[0].Do(BattleClient.Shoot));
        Assert.Equal([1, 2], clients.Select(static client => client.Ask(RoyaleClient.OwnPlace)));
    }

    [Fact]
    public void Who_has_fallen_and_reads_his_result_keeps_nobody_from_winning()
    {
        EnterTogether(2, seconds: 300);
        AwaitFight();
        clients[0].Do(BattleClient.Fall);
        Assert.Equal(clients[0].Ask(RoyaleClient.Living) + 1, clients[0].Ask(RoyaleClient.OwnPlace));
        clients[0].Do(RoyaleClient.GoHome);
        Assert.True(clients[0].Ask(BattleClient.IsOver));
        Until(() => clients[1].Ask(BattleClient.IsOver), () => clients[1].Do(RoyaleClient.DropBot));
        Assert.Equal(1, clients[1].Ask(RoyaleClient.OwnPlace));
    }

    /// <summary>Nothing lies on the island before all are there.</summary>
    [Fact]
    public void Who_leaves_while_others_still_load_may_be_led_there_again()
    {
        ComeTogether(3, seconds: 300);
        var loading = new HashSet<SeparateGame>();
        Until(() =>
        {
            foreach (var client in clients.Where(static client => client.Ask(BattleClient.IsLoading)))
                if (loading.Add(client)) client.Do(BattleClient.HoldWorld, true);
            return loading.Count == clients.Count;
        });
        var leaver = clients.First(static client => !client.Ask(BattleClient.IsMaster));
        var late = clients.Last(static client => !client.Ask(BattleClient.IsMaster));
        foreach (var client in clients.Where(client => client != late)) client.Do(BattleClient.HoldWorld, false);
        Until(() => leaver.Ask(RoyaleClient.Chooses));
        Assert.Equal(0, leaver.Ask(RoyaleClient.Laid));
        leaver.Do(RoyaleClient.GoHome);
        Assert.False(leaver.Ask(BattleClient.IsAvoided));
    }

    /// <summary>All avatars come anew for him, also those of the fallen. His own has what it had.</summary>
    [Fact]
    public void Who_loses_his_link_comes_back_as_he_was_and_the_fallen_stay_where_they_are()
    {
        EnterTogether(2, seconds: 300);
        AwaitFight();
        foreach (var client in clients) client.Do(RoyaleClient.DropBot);
        UntilAll(RoyaleClient.Living, static answer => answer <= 4);
        AllAgree(RoyaleClient.Places);
        var fallen = clients[1].Ask(RoyaleClient.Places).Split(' ').Where(static entry => !entry.EndsWith(":1")).ToArray();

        clients[0].Do(BattleClient.Tire, (15, 2));
        var grenades = clients[0].Ask(BattleClient.FindGrenades);
        Frames(0.5f);                                    // the room must know of the first bots that fell
        LineOf(clients[0]).Cut = true;
        clients[0].Do(RoyaleClient.DropBot);             // the others never hear of it
        WhileCutOff(clients[0]);
        Assert.Equal((15, 2), clients[0].Ask(BattleClient.Left));
        Assert.Equal(grenades, clients[0].Ask(BattleClient.Grenades));
        Assert.True(clients[0].Ask(RoyaleClient.HasItem));
        AllAgree(RoyaleClient.Living);
        AllAgree(RoyaleClient.Places);
        Assert.Subset(clients[0].Ask(RoyaleClient.Places).Split(' ').ToHashSet(), fallen.ToHashSet());

        LineOf(clients[0]).Cut = true;
        clients[0].Do(BattleClient.Fall);                // neither of this, and it saves him nothing
        WhileCutOff(clients[0], () =>
        {
            clients[1].Do(RoyaleClient.DropBot);
            Frames(0.5f);
        });
        Assert.Contains("dead", clients[0].Ask(BattleClient.Own));
        AllAgree(RoyaleClient.Living);
        AllAgree(RoyaleClient.Places);
        Assert.Equal(4, clients[0].Ask(RoyaleClient.OwnPlace));
    }

    [Fact]
    public void All_agree_on_loot_places_and_end_also_when_the_master_is_killed_while_he_lays_it()
    {
        EnterTogether(3, seconds: 300);
        UntilAll(RoyaleClient.Laid, static answer => answer >= 10);
        var master = clients.Single(static client => client.Ask(BattleClient.IsMaster));
        Kill(master);
        var before = clients[0].Ask(RoyaleClient.Loot).Split(' ');
        UntilAll(RoyaleClient.Laid, static answer => answer >= 80);
        var after = clients[0].Ask(RoyaleClient.Loot).Split(' ');
        Assert.All(before.Zip(after), static place => Assert.True(place.First.StartsWith("none/") || place.First == place.Second));
        AllAgree(RoyaleClient.Loot);

        AwaitFight();
        var laid = clients[0].Ask(RoyaleClient.Loot);
        foreach (var client in clients) client.Do(RoyaleClient.TakeFirst);                       // both want the same thing
        UntilAll(RoyaleClient.Loot, answer => answer != laid);
        AllAgree(RoyaleClient.Loot);
        Assert.Single(clients, static client => client.Ask(RoyaleClient.HasItem));

        while (clients[0].Ask(RoyaleClient.Living) > 2)
        {
            var living = clients[0].Ask(RoyaleClient.Living);
            foreach (var client in clients) client.Do(RoyaleClient.DropBot);
            UntilAll(RoyaleClient.Living, answer => answer < living);
        }
        AllAgree(RoyaleClient.Places);
        clients[0].Do(BattleClient.Fall);
        UntilAll(BattleClient.IsOver);
        AllAgree(RoyaleClient.Places);
        Assert.Equal([2, 1], clients.Select(static client => client.Ask(RoyaleClient.OwnPlace)));
    }
}
