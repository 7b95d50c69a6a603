using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game.Tests;

/// <summary>What clients work out alone and must find alike: shares of bots, sides, ratings; and what deeds are worth.</summary>
public sealed class BattleRuleTests : IDisposable
{
    public BattleRuleTests() => Runtime.Start(headless: true);

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH) = (null, null, null);
    }

    [Theory]
    [InlineData(7, new[] { 2, 2, 1, 1, 1 })]
    [InlineData(9, new[] { 5, 4 })]
    [InlineData(8, new[] { 4, 4 })]
    [InlineData(0, new[] { 0, 0, 0, 0 })]
    public void Clients_share_the_free_seats(int free, int[] bots) =>
        Assert.Equal(bots, bots.Select((_, place) => BattleControllerScript.Share(place, bots.Length, free)));

    [Theory]
    [InlineData("---*", 1)]              // nobody has a side yet: by turns
    [InlineData("--*-", 0)]
    [InlineData("01*-", 0)]              // half have one
    [InlineData("1*", 0)]                // the other one has stayed
    [InlineData("00*", 1)]
    [InlineData("011*", 0)]
    [InlineData("0R1*", 1)]              // a good player weighs more than a beginner
    public void Players_join_the_side_that_needs_them(string room, int expected)
    {
        var players = room.Select(Member).ToArray();
        Assert.Equal(expected, TeamControllerBase.ChooseTeam(players, players[room.IndexOf('*')], rankStep: 100));
    }

    static Player Member(char of)
    {
        var player = new Player("");
        if (of is '0' or '1' or 'R') player.Write(RoomKeys.Team, of == '1' ? 1 : 0);
        if (of == 'R') player.Write(RoomKeys.PlayerRating, (short)900);
        return player;
    }

    [Fact]
    public void Ratings_follow_the_place()
    {
        var rules = new GameTypeConfigObj { ratingBase = 20, ratingMin = 5 };
        Assert.Equal([20, 7, -7, -20], Enumerable.Range(0, 4).Select(place => BattleControllerScript.ByPlace(4, place, 20)));
        Assert.Equal([25, 15, 5], Enumerable.Range(0, 3).Select(place => BattleControllerScript.InTeam(EndGameType.win, 3, place, rules)));
        Assert.Equal([-5, -15, -25], Enumerable.Range(0, 3).Select(place => BattleControllerScript.InTeam(EndGameType.lose, 3, place, rules)));
        Assert.Equal(25, BattleControllerScript.InTeam(EndGameType.win, 1, 0, rules));
    }

    [Fact]
    public void Deeds_bring_bonuses_once_a_series_or_every_time()
    {
        Zolt.GPS = new GameParamsScript
        {
            bonusParams =
            [
                new("Three in a row", 10, BonusVariableType.kills, 3, false),
                new("Head", 5, BonusVariableType.headshots, 1, true),
                new("Clumsy", -2, BonusVariableType.selfKill, 1, true),
            ],
        };
        var battle = new BattleControllerScript { ps = new PlayerScript() };
        Scenes.Add(new SceneObject("battle") { Parts = { battle } });
        Runtime.Frame(0.02f);
        for (var kill = 0; kill < 5; kill++) battle.bonusCounters.kills++;
        battle.bonusCounters.headshots++;
        battle.bonusCounters.headshots++;
        battle.bonusCounters.selfKill++;
        Assert.Equal([1, 2, 1], battle.bonusesInRound);
        Assert.Equal(18, battle.ps.points);

        battle.bonusCounters.Reset();
        Assert.Equal([1, 2, 1], battle.bonusesInRound);
        for (var kill = 0; kill < 3; kill++) battle.bonusCounters.kills++;
        Assert.Equal(2, battle.bonusesInRound[0]);
    }

    [Fact]
    public void A_client_takes_only_calls_that_the_battle_knows()
    {
        var battle = new BattleControllerScript();
        battle.gameTypeController = new TeamShooterController { battle = battle };
        Scenes.Add(new SceneObject("battle") { Parts = { battle } });
        battle.NO.ChangeTeamScore(1, 1);
        using var log = new LogLines();
        foreach (var content in new object?[]
        {
            null, 5, new object?[] { 16 }, new object?[] { 99, Array.Empty<object>() }, new object?[] { 16, new object?[] { "1", 1 } },
            new object?[] { 16, new object?[] { 1, 9 } }, new object?[] { 16, new object?[] { int.MaxValue, 1 } },
        })
            battle.NO.ExecuteRpc(content, sender: 3);
        battle.NO.ExecuteRpc(new object?[] { 16, new object?[] { 1, 1 } }, sender: 3);
        Assert.Equal([0, 2, 0, 0], battle.teamScore);
    }
}
