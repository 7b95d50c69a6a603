using Vantor.Game;

namespace Vantor.Battles.Tests;

public sealed class ClanWarTests : Gathering
{
    const int Stranger = 9;

    SeparateGame Come(int clan)
    {
        var client = Send(GameType.clanwar, seconds: 60);
        client.Do(ClanClient.Belong, clan);
        Until(() =>
        {
            client.Do(ClanClient.NameClans);
            return clan == Stranger ? client.Ask(BattleClient.IsInBattle) | client.Ask(BattleClient.IsLoading) : client.Ask(ClanClient.HasAvatar);
        });
        return client;
    }

    /// <summary>His foe has run away before anything happened.</summary>
    [Fact]
    public void Who_stays_wins()
    {
        var (wolf, bear) = (Come(ClanClient.Wolves), Come(ClanClient.Bears));
        UntilAll(ClanClient.HasBegun);
        wolf.Do(ClanClient.PassOpenTime);
        bear.Do(BattleClient.Quit);
        clients.Remove(bear);
        bear.Dispose();
        Until(() => wolf.Ask(BattleClient.IsOver));
        Assert.StartsWith("1:0", wolf.Ask(BattleClient.TeamScores));
        Assert.True(wolf.Ask(ClanClient.HasWon));
    }

    /// <summary>One comes when it has begun, and then its master is gone: the scores stay, and the clock goes on.</summary>
    [Fact]
    public void A_war_begins_once_for_all()
    {
        var (wolf, bear) = (Come(ClanClient.Wolves), Come(ClanClient.Bears));
        Assert.Equal((0, 1), (wolf.Ask(ClanClient.Side), bear.Ask(ClanClient.Side)));
        UntilAll(ClanClient.HasBegun);
        Until(() => bear.Ask(BattleClient.FallToFoe));
        var late = Come(ClanClient.Bears);
        Until(() => late.Ask(BattleClient.TeamScores).StartsWith("1:0"));
        var stranger = Come(Stranger);
        UntilAll(ClanClient.HasBegun);
        Kill(wolf);
        Until(() => clients.Exists(static client => client.Ask(BattleClient.IsMaster)));
        var left = bear.Ask(BattleClient.SecondsLeft);
        Until(() => bear.Ask(BattleClient.SecondsLeft) < left - 2);
        Assert.False(stranger.Ask(ClanClient.HasAvatar));
        UntilAll(BattleClient.TeamScores, static answer => answer.StartsWith("1:0"));
        Assert.All(clients, client => Assert.InRange(client.Ask(BattleClient.SecondsLeft) - bear.Ask(BattleClient.SecondsLeft), -3, 3));
    }
}
