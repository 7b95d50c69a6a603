namespace Vantor.Game.Tests;

public class FastInventarTests
{
    [Theory]
    [InlineData("", InventarType.none, 0, "?0")]
    [InlineData("w12", InventarType.weapons, 12, "w12")]
    [InlineData("$250", InventarType.money, 0, "$0")]
    [InlineData("ix", InventarType.items, 0, "i0")]
    [InlineData("17", InventarType.items, 17, "i17")]
    [InlineData("?4", InventarType.items, 0, "i0")]
    public void Codes_name_one_entry(string code, InventarType type, int number, string written)
    {
        var entry = FastInventar.Parse(code);
        Assert.Equal(new FastInventar(type, number), entry);
        Assert.Equal(written, entry.ToString());
    }

    [Fact]
    public void A_weapon_needs_its_number() => Assert.Throws<FormatException>(() => FastInventar.Parse("w"));

    [Theory]
    [InlineData("w3;2;i5", true, "w3 2, i5 0")]
    [InlineData("w3;x;i5;4", true, "w3 0, i5 4")]
    [InlineData("w3;i5", false, "w3 0, i5 0")]
    [InlineData("", false, "?0 0")]
    public void Lists_carry_counts(string text, bool hasCount, string expected) =>
        Assert.Equal(expected, string.Join(", ", FastInventar.ParseMultiple(text, hasCount).Select(entry => $"{entry.fi} {entry.cnt}")));
}
