using Vantor.Content;
using Vantor.Game;

namespace Vantor.Server.Tests;

public class CatalogueTests
{
    /// <summary>A gift that names nothing would be lost without a word, and one that does nothing is no gift: it isn't sold either.</summary>
    [Fact]
    public void Everything_given_away_exists_and_is_of_use()
    {
        var tables = ServerOptions.Tables;
        FastInventarCnt[] gifts =
        [
            .. tables.FirstBelongings, .. tables.FreeGifts, .. tables.BattleGifts, .. tables.VideoLadder, .. tables.VideoItems, .. tables.Ranks.Select(rank => rank.Reward),
            .. tables.Cases.Values.SelectMany(goods => goods.Contents).SelectMany(line => line.prizes),
            .. tables.Calendar.SelectMany(day => (FastInventarCnt[])[day.Normal, day.Vip]), .. tables.FirstSlots.Where(slot => slot != FastInventar.NONE).Select(slot => new FastInventarCnt(slot.Type, slot.Num, 1)),
        ];
        Assert.All(gifts, gift =>
        {
            var count = gift.fi.Type switch
            {
                InventarType.money => 1,
                InventarType.items => tables.Items.Length,
                InventarType.weapons => tables.Weapons.Length,
                InventarType.skin => tables.Skins.Length,
                InventarType.weaponSkin => tables.WeaponParts.Length,
                _ => 0,
            };
            Assert.InRange(gift.fi.Num, 0, count - 1);
            Assert.InRange(gift.cnt, 1, 10_000);
            if (gift.fi.Type != InventarType.items || gift.fi.Num == tables.Key || tables.Cases.ContainsKey(gift.fi.Num)) return;
            Assert.True(tables.Items[gift.fi.Num].Price > 0, $"item {gift.fi.Num} is given away, but does nothing yet");
        });
    }

    /// <summary>They come all day long, and what a key opens is worth weapons.</summary>
    [Fact]
    public void Free_gifts_are_worth_little() =>
        Assert.DoesNotContain(ServerOptions.Tables.FreeGifts, gift => gift.fi.Type == InventarType.items && (gift.fi.Num == ServerOptions.Tables.Key || ServerOptions.Tables.Cases.ContainsKey(gift.fi.Num)));

    /// <summary>The server adds no more for one battle, whatever a place promises.</summary>
    [Fact]
    public void The_last_one_standing_gets_all_the_rating_that_he_reads_of()
    {
        var places = ProfileContent.Build(CatalogueContent.Build()).getGameTypeConfig(GameType.battleRoyale).config as BattleRoyaleConfigObj;
        Assert.Equal(ServerOptions.Tables.RatingGains[(int)GameType.battleRoyale], places!.ratings.Max());
    }

    /// <summary>Battles look for weapons of a kind in one place, and some let players keep only what is in the second.</summary>
    [Fact]
    public void A_newcomer_has_his_weapons_where_they_belong()
    {
        var weapons = CatalogueContent.Build().weaponParams;
        foreach (var (place, slot) in ServerOptions.Tables.FirstSlots.Index().Where(slot => slot.Item.Type == InventarType.weapons))
            Assert.Equal(weapons[slot.Num].weaponGroup switch { InventoryScript.WeaponGroup.pistol => 1, InventoryScript.WeaponGroup.melee => 2, _ => 0 }, place);
    }
}
