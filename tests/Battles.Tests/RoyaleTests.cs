using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>The last one standing, seen by whole clients: loot, places and end are the same for all.</summary>
public sealed class RoyaleTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(RoyaleClient.Laid)} laid, {client.Ask(RoyaleClient.Living)} live, {client.Ask(RoyaleClient.Places)}; {client.Ask(BattleClient.Own)}";

    /// <summary>Nobody gets in once the first one chooses where he lands.</summary>
    void EnterTogether(int players, int seconds, int? portOfFirst = null)
    {
        ComeTogether(players, seconds, portOfFirst);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.IsInBattle)));
    }

    void ComeTogether(int players, int seconds, int? portOfFirst = null)
    {
        for (var player = 1; player <= players; player++)
        {
            var client = new SeparateGame();
            clients.Add(client);
            client.Do(BattleClient.Await, players);
            client.Do(BattleClient.Enter, (player == 1 ? portOfFirst ?? Port : Port, player, (int)GameType.battleRoyale, seconds));
            client.Do(RoyaleClient.TakeTime);
        }
    }

    /// <summary>All land once the last bot has come, and it is counted, too. The room's clock alone wouldn't wait for it on a busy machine.</summary>
    void AwaitFight()
    {
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Chooses) && client.Ask(RoyaleClient.HasItsBots)));
        var now = clients[0].Ask(RoyaleClient.RoomTime);
        foreach (var client in clients) client.Do(RoyaleClient.Land, now);
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Fights) && client.Ask(RoyaleClient.HasCountedAll)));
        AllAgree(RoyaleClient.Living);
    }

    /// <summary>A player who is far away isn't heard; one who comes near is seen where he is, and can be shot.</summary>
    [Fact]
    public void Two_who_meet_see_each_other_and_fight_it_out()
    {
        EnterTogether(2, seconds: 300);
        AwaitFight();
        Until(() =>
        {
            foreach (var client in clients) client.Do(RoyaleClient.DropBot);
            return clients.TrueForAll(static client => client.Ask(RoyaleClient.Living) == 2);
        });
        var (first, second) = (new Vector3(104, 20, 54), new Vector3(120, 20, 178));
        clients[0].Do(RoyaleClient.GoTo, first);
        clients[1].Do(RoyaleClient.GoTo, second);
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.ToOther) > 1000));
        clients[1].Do(RoyaleClient.GoTo, first + new Vector3(3, 0, 0));
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.ToOther) < 6));
        clients[1].Do(RoyaleClient.EndSafety);
        Until(() =>
        {
            clients[0].Do(BattleClient.Shoot);
            return clients.TrueForAll(static client => client.Ask(BattleClient.IsOver));
        });
        Assert.Equal([1, 2], clients.Select(static client => client.Ask(RoyaleClient.OwnPlace)));
    }

    [Fact]
    public void Who_has_fallen_and_reads_his_result_keeps_nobody_from_winning()
    {
        EnterTogether(2, seconds: 300);
        AwaitFight();
        Until(() =>
        {
            clients[0].Do(BattleClient.Fall);            // nobody does as long as his link is broken
            return clients[0].Ask(BattleClient.Own).Contains("dead");
        });
        Assert.Equal(clients[0].Ask(RoyaleClient.Living) + 1, clients[0].Ask(RoyaleClient.OwnPlace));
        clients[0].Do(RoyaleClient.GoHome);
        Assert.True(clients[0].Ask(BattleClient.IsOver));
        Until(() =>
        {
            clients[1].Do(RoyaleClient.DropBot);
            return clients[1].Ask(BattleClient.IsOver);
        });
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
        using var way = new UdpForwarder(Port);
        EnterTogether(2, seconds: 300, way.Port);
        AwaitFight();
        foreach (var client in clients) client.Do(RoyaleClient.DropBot);
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Living) <= 4));
        AllAgree(RoyaleClient.Places);
        var fallen = clients[1].Ask(RoyaleClient.Places).Split(' ').Where(static entry => !entry.EndsWith(":1")).ToArray();

        clients[0].Do(BattleClient.Tire, (15, 2));
        var grenades = clients[0].Ask(BattleClient.FindGrenades);
        Frames(0.5f);                                    // the room must know of the first bots that fell
        way.Cut = true;
        clients[0].Do(RoyaleClient.DropBot);             // the others never hear of it
        WhileCutOff(clients[0], way, static () => { });
        Assert.Equal((15, 2), clients[0].Ask(BattleClient.Left));
        Assert.Equal(grenades, clients[0].Ask(BattleClient.Grenades));
        Assert.True(clients[0].Ask(RoyaleClient.HasItem));
        AllAgree(RoyaleClient.Living);
        AllAgree(RoyaleClient.Places);
        Assert.Subset(clients[0].Ask(RoyaleClient.Places).Split(' ').ToHashSet(), fallen.ToHashSet());

        way.Cut = true;
        clients[0].Do(BattleClient.Fall);                // neither of this, and it saves him nothing
        WhileCutOff(clients[0], way, () =>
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
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Laid) >= 10));
        var master = clients.Single(static client => client.Ask(BattleClient.IsMaster));
        Kill(master);
        var before = clients[0].Ask(RoyaleClient.Loot).Split(' ');
        Until(() => clients.TrueForAll(static client => client.Ask(RoyaleClient.Laid) >= 80));
        var after = clients[0].Ask(RoyaleClient.Loot).Split(' ');
        Assert.All(before.Zip(after), static place => Assert.True(place.First.StartsWith("none/") || place.First == place.Second));
        AllAgree(RoyaleClient.Loot);

        AwaitFight();
        var laid = clients[0].Ask(RoyaleClient.Loot);
        foreach (var client in clients) client.Do(RoyaleClient.TakeFirst);                       // both want the same thing
        Until(() => clients.TrueForAll(client => client.Ask(RoyaleClient.Loot) != laid));
        AllAgree(RoyaleClient.Loot);
        Assert.Single(clients, static client => client.Ask(RoyaleClient.HasItem));

        while (clients[0].Ask(RoyaleClient.Living) > 2)
        {
            var living = clients[0].Ask(RoyaleClient.Living);
            foreach (var client in clients) client.Do(RoyaleClient.DropBot);
            Until(() => clients.TrueForAll(client => client.Ask(RoyaleClient.Living) < living));
        }
        AllAgree(RoyaleClient.Places);
        clients[0].Do(BattleClient.Fall);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.IsOver)));
        AllAgree(RoyaleClient.Places);
        Assert.Equal([2, 1], clients.Select(static client => client.Ask(RoyaleClient.OwnPlace)));
    }
}
