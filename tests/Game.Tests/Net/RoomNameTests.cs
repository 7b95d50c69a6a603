namespace Vantor.Game.Tests;

public class RoomNameTests
{
    [Theory]
    [InlineData("20000z", GameType.shooter, SubGameType.auto, 0, 35, "")]
    [InlineData("43110-Mira", GameType.teams, SubGameType.botpve, 65, 62, "Mira")]
    [InlineData("b4--00[b] Кот", GameType.battleRoyale, SubGameType.botbalance, 4030, 0, "[b] Кот")]
    public void What_is_written_is_read(string text, GameType type, SubGameType sub, int level, int seed, string rest)
    {
        var name = new RoomName(type, (int)sub, level, seed, rest);
        Assert.Equal((text, name, sub), (name.ToString(), RoomName.Read(text), name.SubType));
    }

    /// <summary>Whoever reaches the relay can name a room as he likes.</summary>
    [Theory]
    [InlineData(null, 0, 0)]
    [InlineData("", 0, 0)]
    [InlineData("4", 4, 0)]
    [InlineData("?!?!?!", 0, 0)]
    [InlineData("29", 2, 0)]                        // no such way to meet
    [InlineData("53", 5, 0)]                        // a mission's kind is none
    public void A_strange_name_is_read_as_far_as_it_goes(string? text, int type, int sub)
    {
        var name = RoomName.Read(text);
        Assert.Equal((type, sub, 0, 0), ((int)name.Type, (int)name.SubType, name.Level, name.Seed));
    }
}
