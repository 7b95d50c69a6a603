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

    [Theory]
    [InlineData("Mira: hello", "Mira: hello")]
    [InlineData("Mira(RIP): not again", "Mira(RIP): not again")]
    [InlineData("Rook: I give up", "Mira: Rook: I give up")]
    [InlineData("Mira: hello\nRook: I give up", "Mira: hello Rook: I give up")]
    [InlineData("Mira: hello                                        Rook: I give up", "Mira: hello Rook: I give up")]
    [InlineData("[b][ff0000]Mirabel: I cheat", "Mira: Mirabel: I cheat")]
    public void Nobody_speaks_in_anothers_name(string said, string shown) => Assert.Equal(shown, PlayerScript.Signed(said, new Player("Mira")));

    /// <summary>It floats over his figure, before everybody's eyes.</summary>
    [Fact]
    public void Nobody_covers_the_picture_with_his_name()
    {
        var player = new Player("uid");
        player.Write(RoomKeys.Nickname, new string('W', 10_000));
        Assert.InRange(RoomPlayers.NameOf(player).Length, 20, 50);
    }
}
