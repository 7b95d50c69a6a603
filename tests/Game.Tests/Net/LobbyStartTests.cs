using Vantor.Rooms;

namespace Vantor.Game.Tests;

/// <summary>How long a lobby waits, and who fights whom.</summary>
public class LobbyStartTests
{
    [Theory]
    [InlineData(GameType.shooter, false, 5, 20, 5, 20)]
    [InlineData(GameType.shooter, false, 5, 0, 2, 30)]
    [InlineData(GameType.teams, true, 5, 20, 2, 0)]
    [InlineData(GameType.survival, false, 5, 20, 3, 40)]
    [InlineData(GameType.battleRoyale, false, 5, 20, 3, 50)]
    public void Each_kind_of_room_waits_in_its_own_way(GameType type, bool isClosed, int players, int seconds, int needed, float wait)
    {
        var profile = new GameParamsScript
        {
            minPlayersToStart = players, waitTimeToStart = seconds,
            minPlayersToStartSurvival = 3, waitTimeToStartSurvival = 40, waitTimeToStartBattleRoyale = 50,
        };
        Assert.Equal(new LobbyWait(needed, wait), LobbyWait.For(type, isClosed, profile));
    }

    /// <summary>R and B in the order of the ratings given.</summary>
    [Theory]
    [InlineData("1500 1200 1000 900 800", 0, "RBRBB")]
    [InlineData("900 1500 800 1200", 0, "RRBB")]
    [InlineData("1500 1200 1000", 2, "BBR")]                     // friends who came together are red
    [InlineData("1500 1200 1000", -2, "RRB")]
    [InlineData("700", 1, "B")]
    [InlineData("700", -1, "R")]
    [InlineData("0 0", 0, "RB")]
    [InlineData("", 3, "")]
    public void The_sides_are_about_as_strong_as_each_other(string ratings, int moreReds, string sides)
    {
        var shared = TeamBalance.Share([.. ratings.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], moreReds);
        Assert.Equal(sides, string.Concat(shared.Select(side => side == TeamControllerBase.Red ? 'R' : 'B')));
    }

    [Theory]
    [InlineData(2, 0, 0, true)]
    [InlineData(0, 2, 0, true)]
    [InlineData(2, 0, 1, false)]
    [InlineData(2, 1, 0, false)]
    [InlineData(0, 0, 4, false)]
    public void Nobody_waits_for_sides_that_can_still_become_even(int reds, int blues, int free, bool lopsided) =>
        Assert.Equal(lopsided, TeamBalance.IsLopsided(reds, blues, free));

    [Theory]
    [InlineData("77 77 5", "001d0005")]
    [InlineData("77 0", "001d0000")]
    [InlineData("", "00000000")]
    public void A_war_is_between_the_first_two_clans(string clans, string ids)
    {
        var players = clans.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static clan =>
        {
            var player = new Player(clan);
            if (clan != "0") player.Write(RoomKeys.Clan, int.Parse(clan));
            return player;
        });
        Assert.Equal(ids, PrivateRoomMenu.BuildClanwarIds(players));
    }
}
