namespace Vantor.Content.Tests;

public class TableTests
{
    [Theory]
    [InlineData("number | price\n0 | 5\n2 | 6", "2, number: the next number is 1")]
    [InlineData("number | price\n0 | dear", "0, price: \"dear\" is no whole number")]
    [InlineData("number | price\n0 | 5 | 6", "0, price: there are more cells than columns")]
    public void Mistakes_are_named_with_their_place(string text, string fault)
    {
        var mistake = Assert.Throws<InvalidDataException>(() => Table.Parse("test", text).Rows.Sum(row => row.Int("price")));
        Assert.Contains(fault, mistake.Message);
    }

    /// <summary>Everything that one table says of another must be there.</summary>
    [Fact]
    public void The_tables_fit_together()
    {
        var skins = Table.Read("skins").Rows.Count;
        var worn = Table.Read("characters").Rows.SelectMany(row => row.Ints("skins")).ToList();
        Assert.Equal(Enumerable.Range(0, skins), worn.Order());
        foreach (var (table, most) in (ReadOnlySpan<(string, int)>)[("items", 160), ("special-items", 20), ("weapons", 100), ("weapon-parts", 256), ("skins", 32), ("clothes", 180)])
            Assert.InRange(Table.Read(table).Rows.Count, 1, most);
        var weapons = Table.Read("weapons").Rows.Count;
        Assert.All(Table.Read("weapon-parts").Rows, part => Assert.InRange(part.Int("weapon"), -1, weapons - 1));
        Assert.Single(Table.Read("items").Rows, item => item["kind"] == "keys");
    }

    /// <summary>One rank lies above all limits. From each a win leads upward.</summary>
    [Fact]
    public void Every_rank_can_rise()
    {
        var profile = ProfileContent.Build(CatalogueContent.Build());
        Assert.Equal(profile.ratingRewardsConf.reward.Count + 1, profile.koefRank.Length);
        Assert.All(profile.koefRank, share => Assert.InRange(share, 0, 0.9f));
    }
}
