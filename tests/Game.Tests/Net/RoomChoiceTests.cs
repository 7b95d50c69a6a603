using static Vantor.Game.OnlineManager;

namespace Vantor.Game.Tests;

/// <summary>Which room quick play leads a player into.</summary>
public sealed class RoomChoiceTests : IDisposable
{
    const int Forest = 0;

    readonly GameParamsScript profile = new() { playerRating = 400, maximumRatingDist = 500, allowedRatingsList = [1, 1, 1], useMatchMake = false };

    public RoomChoiceTests() => Zolt.OH = new ObjectsHolderScript { builtInMaps = [new() { name = "Forest", sceneName = "Forest", gameTypesFlags = 1 << (int)GameType.teams }] };

    public void Dispose() => Zolt.OH = null;

    static readonly RoomsInfo room = new() { name = "room", gameType = GameType.teams, isOpen = true, players = 3, maxPlayers = 10, roomRating = 400 };

    public static TheoryData<string, RoomsInfo, bool> Rooms => new()
    {
        { "in its lobby", room, true },
        { "in battle", room with { roomMapNumber = Forest }, true },
        { "on a map that is not known here", room with { roomMapNumber = 7 }, false },
        { "of another game", room with { gameType = GameType.shooter }, false },
        { "full", room with { players = 10 }, false },
        { "without limit", room with { maxPlayers = 0 }, true },
        { "closed", room with { isOpen = false }, false },
        { "private", room with { roomType = SubGameType.closed }, false },
        { "with a password", room with { roomPassword = "x" }, false },
        { "of much better players", room with { roomRating = 5000 }, true },
    };

    [Theory]
    [MemberData(nameof(Rooms))]
    public void Only_a_room_that_lets_him_in_is_chosen(string kind, RoomsInfo offered, bool suits)
    {
        var found = new RoomChoice(GameType.teams, profile).Find([offered], step: 1, out _);
        Assert.True(suits == (found is not null), kind);
    }

    [Fact]
    public void He_is_less_particular_with_every_step_but_not_beyond_his_limit()
    {
        profile.useMatchMake = true;
        var choice = new RoomChoice(GameType.teams, profile);
        RoomsInfo near = room with { name = "near", roomRating = 750 }, far = room with { name = "far", roomRating = 1000 };
        Assert.Null(choice.Find([far, near], 1, out var others));
        Assert.True(others);
        Assert.Equal("near", choice.Find([far, near], 2, out _)?.name);
        choice.Avoid("near");
        Assert.Null(choice.Find([far, near], 5, out others));
        Assert.False(others);
    }

    /// <summary>Whoever makes a room says what he likes of it.</summary>
    [Fact]
    public void An_impossible_rating_keeps_nobody_from_finding_other_rooms()
    {
        profile.useMatchMake = true;
        var trap = Describe(new($"{new RoomName(GameType.teams, 0, 0, 0)}", 1, 10, true, new() { [RoomKeys.Rating] = int.MinValue + profile.playerRating }));
        Assert.Equal(room, new RoomChoice(GameType.teams, profile).Find([trap, room], step: 1, out _));
    }

    [Theory]
    [InlineData(400, 250, 250)]
    [InlineData(750, 250, 375)]
    [InlineData(1600, 250, 750)]
    [InlineData(0, 0, 1)]
    public void The_best_look_farther(int rating, int usual, int widest) => Assert.Equal(widest, RoomChoice.WidestDistance(rating, usual));
}
