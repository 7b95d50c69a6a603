using Vantor.Game;

namespace Vantor.Server.Tests;

public class CatalogueTests
{
    /// <summary>A gift that names nothing would be lost without a word.</summary>
    [Fact]
    public void Everything_given_away_exists()
    {
        var tables = ServerOptions.Tables;
        FastInventarCnt[] gifts =
        [
            .. tables.FirstBelongings, .. tables.FreeGifts, .. tables.VideoLadder, .. tables.VideoItems, .. tables.Ranks.Select(rank => rank.Reward),
            .. tables.Calendar.SelectMany(day => (FastInventarCnt[])[day.Normal, day.Vip]), .. tables.FirstSlots.Where(slot => slot != FastInventar.NONE).Select(slot => new FastInventarCnt((InventarType)slot.Type, slot.Num, 1)),
        ];
        Assert.All(gifts, gift =>
        {
            var count = (InventarType)gift.fi.Type switch
            {
                InventarType.money => 1,
                InventarType.items => tables.Items.Length,
                InventarType.weapons => tables.Weapons.Length,
                InventarType.skin => tables.Skins.Length,
                _ => 0,
            };
            Assert.InRange(gift.fi.Num, 0, count - 1);
            Assert.InRange(gift.cnt, 1, 10_000);
        });
    }
}
