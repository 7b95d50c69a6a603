using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>What the catalogue, the career and the server's tables say about buying, upgrading and opening things.</summary>
public sealed class CatalogueRulesTests : IDisposable
{
    readonly GameParamsScript profile = new()
    {
        ratingRewardsConf = new()
        {
            reward =
            [
                new() { ratingRankLimits = 100, ratingType = RatingType.gold }, new() { ratingRankLimits = 300, ratingType = RatingType.silver },
                new() { ratingRankLimits = 900, ratingType = RatingType.gold }, new() { ratingRankLimits = 1500, hofRankLimits = 2000, ratingType = RatingType.diamond },
            ],
        },
    };

    readonly InventoryScript catalogue;

    public CatalogueRulesTests()
    {
        Runtime.Start(headless: true);
        WeaponParamsObj Gun(int level, int order, params float[] damage) => new()
        {
            weaponGroup = InventoryScript.WeaponGroup.assault, needLevel = level, order = order, Damage = damage, UsingBullets = 2, DeltaShotArray = [0.4f], clipSize = [31], AccuracyAngle = 4, Distance = 30,
        };
        WeaponParamsObj[] guns = [Gun(1, 0, 100, 200), Gun(5, 1, 50), Gun(9, 2, 50)];
        catalogue = new InventoryScript
        {
            weaponParams = [.. guns],
            weaponSkins =
            [
                new() { weaponParams = guns[0], rareType = RareType.legendary, caseType = CaseType.moduleCase },
                new() { group = WeaponUpgradeGroup.ammo, rareType = RareType.rare, pricecoef = 0.25f, upgradeTypes = [new(WeaponUpgradeType.clipsize, 50), new(WeaponUpgradeType.damage, 10)] },
                new() { group = WeaponUpgradeGroup.pricel, rareType = RareType.rare, price = 70, upgradeTypes = [new(WeaponUpgradeType.damage, 10), new(WeaponUpgradeType.accuracy, 50), new(WeaponUpgradeType.distance, 5)] },
            ],
            itemDesc =
            [
                new() { needLevel = 3 }, new() { needLevel = 3, Hidden = true, page = 1 }, new() { needLevel = 1, page = 1 }, new() { needLevel = 1 },
                new BoxDescObj { itemType = ShopItemType.cases, caseType = CaseType.standartBox, records = [Line(1, "w1;1;q1;1"), Line(4, "$0;50;i0;2")] },
                new CaseDescObj { itemType = ShopItemType.cases, caseType = CaseType.rareCase, records = [Line(3, "w1;1"), Line(1, "q2;1"), Line(1, "w2;1") with { days = 3 }] },
            ],
            rareColorsConfig = [new(RareType.legendary, Color.Black)],
        };
        guns[1].rareType = RareType.rare;
        Scenes.Add(new SceneObject("profile") { Parts = { profile } });
        Scenes.Add(new SceneObject("catalogue") { Parts = { catalogue } });
        Runtime.Frame(0.02f);
    }

    public void Dispose() => Runtime.Stop();

    [Theory]
    [InlineData(0, 0, RatingType.silver, 1)]
    [InlineData(100, 0, RatingType.silver, 1)]           // a limit belongs to its rank
    [InlineData(101, 1, RatingType.gold, 1)]
    [InlineData(601, 2, RatingType.silver, 2)]
    [InlineData(1501, 4, RatingType.diamond, 3)]         // above them all
    public void A_rating_gives_rank_group_and_league(int rating, int rank, RatingType group, int league)
    {
        profile.playerRating = rating;
        Assert.Equal((rank, group, league), (profile.playerRank, profile.playerRankGroup, profile.ligaGroupForRating(-1)));
        Assert.Equal(rating > 1500 ? 3 : rank, profile.rankIntForRatingHOF(rating));
    }

    [Theory]
    [InlineData(700, 900, 900)]                          // what was reached once stays
    [InlineData(1700, 0, 1500)]
    public void Career_rewards_are_there_up_to_a_rating(int rating, int highest, int available)
    {
        (profile.playerRating, profile.ratingMax) = (rating, highest);
        Assert.Equal(available, profile.ratingBonusAvail);
    }

    [Fact]
    public void New_limits_are_those_of_the_last_ranks()
    {
        profile.ParseRatingConfig("1000;1700");
        Assert.Equal([100, 300, 1000, 1700], Enumerable.Range(0, 4).Select(profile.ratingRankLimits));
        profile.ParseRatingConfig("1;2;3;4;5;6");        // more than there are ranks
        Assert.Equal([3, 4, 5, 6], Enumerable.Range(0, 4).Select(profile.ratingRankLimits));
    }

    [Fact]
    public void Things_are_unlocked_one_after_the_other()
    {
        FastInventar Item(int number) => new(InventarType.items, number);
        Assert.Equal((false, true, false), (catalogue.canBuy(Item(0)), catalogue.needUnlock(Item(3)), catalogue.needUnlock(Item(2))));
        ItemUnlock.Parse(JsonNode.Parse("""["i0","m3","q9","wx","w2"]"""));
        Assert.Equal((true, false), (catalogue.canBuy(Item(0)), catalogue.needUnlock(Item(3))));
        Assert.True(profile.missionUnlock[3]);

        Assert.True(WeaponRang.needParamsUpgrade(1));
        Assert.False(WeaponRang.needParamsUpgrade(2));   // unlocked by the server
        Assert.True(WeaponRang.needUnlock(2));           // but the one before it is not
        profile.playerLevelIndex = 4;
        Assert.False(WeaponRang.needUnlock(2));
    }

    [Fact]
    public void Modules_add_up_on_a_weapon()
    {
        WeaponUpgrade.Parse(JsonNode.Parse("""{"0_0":9,"1_0":1}"""));
        WeaponSkins.Parse(JsonNode.Parse("""{"w0":"-1;2;-1","w999":"1","s2:0":1,"s1":1}"""));
        Assert.Equal([1, 0, 0], catalogue.weaponParams.Select(weapon => weapon.currentLevelIndex));
        Assert.Equal([200, 4, 0.2f, 15, 30], WeaponUpgrade.getUpgradeDataRaw(0).upgradeValue);
        Assert.Equal([220, 2, 0.2f, 15, 35], WeaponUpgrade.getUpgradeData(0, null, -1, -1).upgradeValue);
        Assert.Equal([242, 2, 0.2f, 65, 35], WeaponUpgrade.getUpgradeData(0, null, (int)WeaponUpgradeGroup.ammo, 1).upgradeValue.Select(value => MathF.Round(value, 3)));
        Assert.Equal(200, WeaponUpgrade.getUpgradeData(0, [-1, -1], -1, -1).upgradeValue[WeaponUpgradeData.Damage]);

        catalogue.weaponParams[0].AccuracyAngle = 0;     // as steady as can be
        Assert.Equal([200, 100, 5, 15, 30], WeaponUpgrade.getUpgradeValue(0));

        profile.weaponsPrice1[0] = 1000;
        profile.upgradePrice[1] = new() { [2] = 90 };
        Assert.Equal([0, 250, 70, 90], new[] { (0, -1), (0, 1), (0, 2), (1, 2) }.Select(part => WeaponUpgrade.getPrice2(part.Item1, part.Item2).price));
    }

    [Fact]
    public void A_weapon_has_the_colour_of_its_rarer_skin()
    {
        profile.weaponsCurrentSkin[1, 0] = 0;
        var weapon = new FastInventar(InventarType.weapons, 1);
        Assert.Equal((Color.Black, Color.White), (catalogue.getRareColorByFI(weapon, useSkin: true), catalogue.getRareColorByFI(weapon, useSkin: false)));
        Assert.Equal(Color.White, catalogue.getRareColorByFI(new FastInventar(InventarType.weapons, 999), useSkin: false));          // another player's game may lay it out
        Assert.Equal([-1, 0], WeaponSkins.select(0, onlyAwail: false).Select(skin => skin.id));
        Assert.Equal([-1], WeaponSkins.select(0, onlyAwail: true).Select(skin => skin.id));
        catalogue.weaponSkins[0].hidden = true;
        Assert.Equal([-1], WeaponSkins.select(0, onlyAwail: false).Select(skin => skin.id));
    }

    static BoxRecord Line(int weight, string prizes) => new(BoxInventarType.items, RareType.standart, weight) { prizes = FastInventar.ParseMultiple(prizes, hasCount: true) };

    [Fact]
    public void Cases_give_nothing_twice()
    {
        string Left(int item) => string.Join(' ', CaseBox.Contents(((CaseDescObj)catalogue.itemDesc[item]).records, profile.HasForGood)
            .Select(line => $"{line.probMul}:{string.Join(',', line.prizes.Select(prize => prize.fi))}"));
        string WhereIs(string code) => CaseBox.Find(catalogue, FastInventar.Parse(code), profile.HasForGood).ToString();

        profile.inventarItems[0] = 9;
        Assert.Equal(("1:w1,q1 4:$0,i0", "3:w1 1:q2 1:w2"), (Left(4), Left(5)));
        Assert.Equal(("i5", "i4", "?0"), (WhereIs("w1"), WhereIs("q1"), WhereIs("w2")));           // what is only lent cannot be found
        profile.inventarWeaponsExpireTime[1] = 86400;                                              // rented: it can still be won for good
        Assert.Equal("3:w1 1:q2 1:w2", Left(5));
        profile.inventarWeapons[1] = true;
        profile.weaponsSkin[2] = 1;
        Assert.Equal(("1:q1 4:$0,i0", "1:w2"), (Left(4), Left(5)));
        Assert.Equal("?0", WhereIs("w1"));
    }

    [Fact]
    public void Prizes_are_drawn_by_the_weight_of_their_lines()
    {
        var contents = CaseBox.Contents([Line(1, "w1;1;q1;1"), Line(4, "$0;50")], profile.HasForGood);
        string Drawn(int line, int prize)
        {
            var numbers = new Queue<int>([line, prize]);
            return CaseBox.Draw(contents, _ => numbers.Dequeue()).Prize.fi.ToString();
        }
        Assert.Equal(["w1", "q1", "$0", "$0"], [Drawn(0, 0), Drawn(0, 1), Drawn(1, 0), Drawn(4, 0)]);
    }

    [Fact]
    public void Offers_cut_prices_and_double_rewards()
    {
        OfferBox.init(JsonNode.Parse("""
            [{"type":1,"expire":"2001-01-01 10:00:00","params":"w12=0.7,i5,x3"},{"type":"3","expire":"2001-01-01","params":null},
             {"type":77,"expire":"2001-01-01","params":""},{"type":1,"expire":"2001-01-01","params":"wx"},{"type":0,"expire":"2999-01-01 00:00:00","params":"?"}]
            """));
        Assert.Equal([1, 3, 0], OfferBox.list().Select(offer => offer.type));
        Assert.Equal((0.7f, 0.5f), (OfferBox.weapons[12], OfferBox.items[5]));
        Assert.Equal([new(InventarType.weapons, 12), new(InventarType.items, 5)], OfferBox.find<OfferDiscount>()!.list);
        Assert.True(OfferBox.list()[0].expireSeconds < 0);
        Assert.False(OfferBox.special.ContainsKey("drop"));
        OfferBox.init(JsonNode.Parse("""{"a":{"type":3,"expire":"2001-01-01","params":""}}"""));
        Assert.True(OfferBox.special.Remove("drop"));
    }
}
