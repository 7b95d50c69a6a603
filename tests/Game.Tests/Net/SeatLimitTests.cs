namespace Vantor.Game.Tests;

public class SeatLimitTests
{
    static readonly GameParamsScript profile = new()
    {
        clanWarConfig = new ClanWarConfig { teamMinCount = 3 },
        gameTypeConfig =
        [
            new() { gametype = GameType.shooter, playersMax = 11 }, new() { gametype = GameType.teams, playersMax = 10 },
            new() { gametype = GameType.battleRoyale, playersMax = 20 }, new() { gametype = GameType.mission, playersMax = 1 },
        ],
    };

    [Theory]
    [InlineData(GameType.shooter, SubGameType.botbalance, 0, 11)]
    [InlineData(GameType.teams, SubGameType.auto, 0, 10)]
    [InlineData(GameType.teams, SubGameType.closed, 1, 10)]
    [InlineData(GameType.teams, SubGameType.squad, 0, 5)]
    [InlineData(GameType.clanwar, SubGameType.squad, 0, 3)]
    [InlineData(GameType.clanwar, SubGameType.closed, 1, 12)]           // has no limit of its own
    [InlineData(GameType.shooter, SubGameType.botpve, 0, 5)]            // the other half is for bots
    [InlineData(GameType.mission, SubGameType.botpve, 0, 1)]            // 0 would let everybody in
    [InlineData(GameType.battleRoyale, SubGameType.botbalance, 0, 20)]
    public void A_room_has_as_many_seats_as_its_game_needs(GameType type, SubGameType sub, int spectators, int seats) =>
        Assert.Equal(seats, OnlineManager.SeatLimit(new() { newGameType = type, numSpectator = spectators }, sub, profile));
}
