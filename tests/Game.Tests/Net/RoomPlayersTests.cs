using Vantor.Rooms;

namespace Vantor.Game.Tests;

public class RoomPlayersTests
{
    [Theory]
    [InlineData("[ff0000]Mira[-]", "Mira")]
    [InlineData("Mira\nwins", "Mira wins")]
    [InlineData(null, "uid")]
    public void A_name_is_one_plain_line(string? nickname, string expected)
    {
        var player = new Player("uid");
        if (nickname is not null) player.Write(RoomKeys.Nickname, nickname);
        Assert.Equal(expected, RoomPlayers.NameOf(player));
    }

    /// <summary>It floats over his figure, before everybody's eyes.</summary>
    [Fact]
    public void Nobody_covers_the_picture_with_his_name()
    {
        var player = new Player("uid");
        player.Write(RoomKeys.Nickname, new string('W', 10_000));
        Assert.InRange(RoomPlayers.NameOf(player).Length, 20, 50);
    }
}
