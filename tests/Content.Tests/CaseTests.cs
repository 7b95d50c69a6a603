using Vantor.Game;

namespace Vantor.Content.Tests;

public class CaseTests
{
    static readonly int[] notForPlayers = [9, 14, 23, 26];               // the tutorial's, the bots', the bomb

    [Fact]
    public void Every_case_holds_something_and_none_what_belongs_to_bots()
    {
        var catalogue = CatalogueContent.Build();
        foreach (var (number, item) in catalogue.itemDesc.Index())
        {
            if (item is not CaseDescObj opened) continue;
            Assert.NotEmpty(opened.records);
            Assert.All(opened.records, line => Assert.True(line is { probMul: > 0, prizes.Length: > 0 }, $"item {number} has a line without prizes"));
            var weapons = opened.records.SelectMany(line => line.prizes).Where(prize => prize.fi.Type == InventarType.weapons);
            Assert.DoesNotContain(weapons, prize => notForPlayers.Contains(prize.fi.Num));
        }
    }
}
