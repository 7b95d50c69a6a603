using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public class ShopTests
{
    [Fact]
    public async Task Purchases_cost_what_the_tables_say()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        var now = server.Clock.Seconds;

        var items = await player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "3"));
        Assert.Equal((true, 970, "7"), (items.Done, items.Money, items.Held[0]));
        var weapon = await player.Buy(BuyWeapon, ("weaponnum", "1"), ("tarif", "2"));
        Assert.Equal((true, 720, "1"), (weapon.Done, weapon.Money, weapon.Held[1]));
        var rent = await player.Buy(BuySpecItem, ("specitemnum", "0"), ("tarif", "1"));
        Assert.Equal((true, 660, $"{now + 7 * 86400}"), (rent.Done, rent.Money, rent.Held[0]));
        var clothes = await player.Buy(BuyClothes, ("clothesnum", "0"));
        Assert.Equal((true, 620, "1"), (clothes.Done, clothes.Money, clothes.Held[0]));
        var skin = await player.Buy(BuySkin, ("skinnum", "1"), ("c", "0"));
        Assert.Equal((true, 420, "2"), (skin.Done, skin.Money, skin.Held[1]));
        Assert.Equal((true, 320, $"{now + 86400}"), await Vip(player, ("vipnum", "0")));
        Assert.Equal((true, 320, $"{now + 86400}"), await Vip(player));
        Assert.Equal((true, 220, $"{now + 2 * 86400}"), await Vip(player, ("vipnum", "0")));
    }

    /// <summary>The answer was lost on its way, and the game asks again; buying the same once more is another request.</summary>
    [Fact]
    public async Task A_purchase_that_is_sent_again_is_paid_once()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        var form = player.Form(BuyItem, ("itemnum", "0"), ("itemscount", "1"));
        var receipts = await Task.WhenAll(player.Send(form, "a"), player.Send(form, "a"));
        Assert.Equal(receipts[0], receipts[1]);
        Assert.Equal("990", receipts[0].Split('^')[2]);
        Assert.Equal("980", (await player.Send(form, "b")).Split('^')[2]);
        Assert.Equal(receipts[0], await player.Send(form, "a"));
    }

    static async Task<(bool, int, string)> Vip(TestPlayer player, params (string, string)[] fields)
    {
        var (done, money, vip, _) = await player.Buy(BuyVIP, fields);
        return (done, money, vip);
    }

    public static TheoryData<ServerRequestCode, string> Refusals => new()
    {
        { BuyItem, "itemnum=0 itemscount=-5" },
        { BuyItem, "itemnum=0 itemscount=101" },                 // more than he can pay
        { BuyItem, "itemnum=1 itemscount=999999999" },
        { BuyItem, "itemnum=2 itemscount=1" },                   // above his level
        { BuyItem, "itemnum=3 itemscount=1" },                   // not for sale
        { BuyItem, "itemnum=99 itemscount=1" },
        { BuyItem, "itemnum=x itemscount=1" },
        { BuyWeapon, "weaponnum=0 tarif=2" },                    // has it for good
        { BuyWeapon, "weaponnum=1 tarif=0" },                    // weapons are not rented
        { BuyWeapon, "weaponnum=2 tarif=2" },
        { BuyClothes, "clothesnum=-1" },
        { BuySkin, "skinnum=1 c=7" },
        { BuySkin, "skinnum=2 c=0" },                            // another's
        { BuyVIP, "vipnum=2" },
    };

    [Theory, MemberData(nameof(Refusals))]
    public async Task A_refusal_changes_nothing(ServerRequestCode code, string fields)
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        var before = await player.SignIn();
        var refused = await player.Buy(code, [.. fields.Split(' ').Select(field => (field.Split('=')[0], field.Split('=')[1]))]);
        Assert.Equal((false, 1000), (refused.Done, refused.Money));
        var after = await player.SignIn();
        Assert.Equal(before["r"]!.ToJsonString(), after["r"]!.ToJsonString());
    }

    [Fact]
    public async Task What_is_unlocked_can_be_bought_below_its_level()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("0", await player.Ask(Unlock, ("itemCode", "i2"), ("needLevel", "0")));           // 5 levels, 1000 each
        await player.Ask(StartBattle);
        server.Clock.Turn(TimeSpan.FromMinutes(2));
        await player.Ask(SendEndLevel, ("egt", "2"), ("deltamoney", "5000"), ("crc", BattleCheck.Of(-2, TestServer.Settings.CheckAddend)));
        Assert.False((await player.Buy(BuyItem, ("itemnum", "2"), ("itemscount", "1"))).Done);
        Assert.Equal("[\"i2\"]", await player.Ask(Unlock, ("itemCode", "i2")));
        Assert.Equal("0", await player.Ask(Unlock, ("itemCode", "i2")));
        var (done, money, _, _) = await player.Buy(BuyItem, ("itemnum", "2"), ("itemscount", "1"));
        Assert.Equal((true, 980), (done, money));
    }

    /// <summary>The tests begin on a Sunday at noon.</summary>
    [Theory]
    [InlineData(0, 175)]
    [InlineData(12 * 60 + 10, 175)]                              // he saw the price a moment ago
    [InlineData(12 * 60 + 20, 250)]
    [InlineData(7 * 24 * 60, 125)]                               // it was another's turn
    public async Task A_weekly_offer_lowers_a_price_until_a_little_after_its_end(int minutes, int price)
    {
        await using var server = await TestServer.Start(before => before.Offer = TestServer.Goods with { Offers = [new(1, DayOfWeek.Friday, 3, ["w1=0.7", "w1"])] });
        var player = server.Player("mob-1");
        var turn = (string)(await player.SignIn())["offer"]![0]!["params"]! == "w1" ? 7 * 24 * 60 : 0;
        server.Clock.Turn(TimeSpan.FromMinutes(minutes + turn));
        await player.SignIn();
        Assert.Equal(1000 - price, (await player.Buy(BuyWeapon, ("weaponnum", "1"), ("tarif", "2"))).Money);
    }

    [Fact]
    public async Task On_one_day_of_each_week_battles_pay_double()
    {
        await using var server = await TestServer.Start(before => before.Offer = ServerOptions.Tables);
        var player = server.Player("mob-1");
        var days = new List<bool>();
        Time.Clock = server.Clock;
        for (var day = 0; day < 14; day++, server.Clock.Turn(TimeSpan.FromDays(1)))
        {
            OfferBox.init((await player.SignIn())["offer"]);
            days.Add(OfferBox.PaysDouble);
        }
        Time.Clock = TimeProvider.System;
        OfferBox.special.Remove("drop");
        Assert.Single(days[..7], static isDouble => isDouble);
        Assert.Equal(days[..7], days[7..]);
    }

    /// <summary>The game counts the seconds that are left of it.</summary>
    [Fact]
    public async Task A_special_item_for_good_has_a_far_end()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        var far = server.Clock.Seconds + 5L * 365 * 24 * 60 * 60;
        Assert.InRange(long.Parse((await player.Buy(BuySpecItem, ("specitemnum", "0"), ("tarif", "2"))).Held[0]), far, int.MaxValue);
        Assert.InRange(long.Parse((string)(await player.SignIn())["r"]![19]!), far, int.MaxValue);
        Assert.False((await player.Buy(BuySpecItem, ("specitemnum", "0"), ("tarif", "0"))).Done);
    }

    [Fact]
    public async Task A_ticket_costs_keys()
    {
        const int key = 3;
        var rich = TestServer.Goods with { TicketKeys = 10, FirstBelongings = [new(InventarType.items, key, 12)] };
        await using var server = await TestServer.Start(before => before.Offer = rich);
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal(("1", "0"), (await player.Ask(BuyBrPass), await player.Ask(BuyBrPass)));
        Assert.Equal("0;0;0;2", (string)(await player.SignIn())["r"]![4]!);
    }

    [Fact]
    public async Task Purchases_at_once_never_spend_the_same_money()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        var receipts = await Task.WhenAll(Enumerable.Range(0, 120).Select(_ => player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))));
        Assert.Equal(100, receipts.Count(receipt => receipt.Done));
        Assert.Equal("104;0;0;0", (string)(await player.SignIn())["r"]![4]!);
    }

    [Fact]
    public async Task Weapons_rise_and_carry_only_parts_that_are_owned()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("""[{"0_0":1,"1_0":0,"2_0":0},[985]]""", await player.Ask(ServerRequestCode.WeaponUpgrade, ("q", "0"), ("weapon", "0")));
        await player.Ask(ServerRequestCode.WeaponUpgrade, ("q", "0"), ("weapon", "0"));
        Assert.Equal("""[{"0_0":2,"1_0":0,"2_0":0},[960]]""", await player.Ask(ServerRequestCode.WeaponUpgrade, ("q", "0"), ("weapon", "0")));

        foreach (var (part, bought) in ((string, bool)[])[("0", true), ("0", false), ("1", false)])
            Assert.Equal(!bought, (await player.Ask(BuyWeaponSkin, ("weaponId", "0"), ("index", part))).Contains("error"));
        await player.Ask(UseWeaponSkin, ("weaponId", "0"), ("index", "0;1;-1"));
        var login = await player.SignIn();
        Assert.Equal(("0;-1;-1;-1;-1;-1;-1;-1", 1, 930), ((string)login["wpu"]!["w0"]!, (int)login["wpu"]!["s0:0"]!, (int)login["r"]![5]!));
    }

    [Fact]
    public async Task Looks_and_quick_slots_are_found_again()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        var slots = (string)(await player.SignIn())["r"]![2]!;
        Assert.Equal(38, slots.Length);
        Assert.Contains("\"curskin\":0,", await player.Ask(Statistics, ("uid", "mob-1")));            // the first that he has, until he chooses
        await player.Ask(BuyClothes, ("clothesnum", "0"));
        await player.Ask(SetClothes, ("c", "0"), ("clothes", "-1;0;5"));
        await player.Ask(SetSkin, ("c", "0"), ("skinnum", "0"));
        await player.Ask(SetChar, ("c", "1"));                        // somebody whom he does not have
        Assert.Equal("1", await player.Ask(CharUpgrade, ("charid", "0")));
        Assert.Equal("0", await player.Ask(CharUpgrade, ("charid", "0")));
        await player.Ask(ChangeSet, ("set", "2"));
        await player.Ask(SaveFastInventory, ("type", "2"), ("data", "%2;DROP TABLE"));
        var login = await player.SignIn();
        Assert.Equal($"%2{slots[2..]}", (string)login["r"]![2]!);
        Assert.Equal(0, (int)login["r"]![14]!);
        Assert.Equal("""[{"char":0,"curskin":0,"curclothes":"-1;0;-1;-1;-1;-1;-1;-1","level":1}]""", ((JsonArray)login["chars"]!).ToJsonString());
    }
}
