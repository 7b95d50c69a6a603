using Vantor.Game;

namespace Vantor.Server;

/// <summary>Purchases. Each is answered by a signed receipt with the money and everything held of that kind.</summary>
static class Shop
{
    /// <summary>A day, a week, a month.</summary>
    static readonly int[] tariffDays = [1, 7, 30];

    public static string BuyItem(Visit visit) =>
        visit.Receipt(BoughtItem(visit), Holdings.List(visit.Player.Items, visit.Catalogue.Items.Length));

    static bool BoughtItem(Visit visit)
    {
        if (!visit.TryNumber("itemnum", visit.Catalogue.Items.Length, out var number)) return false;
        if (!visit.TryNumber("itemscount", PurchaseReply.MostPieces + 1, out var count)) return false;
        var goods = visit.Catalogue.Items[number];
        if (!visit.Allows($"i{number}", goods.NeedLevel) || !visit.Player.Pay((long)visit.Catalogue.PriceOf($"i{number}", goods.Price, visit.Now) * count)) return false;
        visit.Player.Give(new(InventarType.items, number, count), visit.Now);
        return true;
    }

    public static string BuyWeapon(Visit visit) =>
        visit.Receipt(BoughtWeapon(visit), Holdings.List(visit.Player.Weapons, visit.Catalogue.Weapons.Length));

    static bool BoughtWeapon(Visit visit)
    {
        var player = visit.Player;
        if (!visit.TryNumber("weaponnum", visit.Catalogue.Weapons.Length, out var number)) return false;
        var goods = visit.Catalogue.Weapons[number];
        if (visit.Form.Int("tarif") != GameParamsScript.ForGoodTariff || player.Weapons.GetValueOrDefault(number) == Player.ForGood) return false;
        if (!visit.Allows($"w{number}", goods.NeedLevel) || !player.Pay(visit.Catalogue.PriceOf($"w{number}", goods.Price, visit.Now))) return false;
        player.Weapons[number] = Player.ForGood;
        return true;
    }

    public static string RentSpecialItem(Visit visit)
    {
        var done = RentedSpecialItem(visit);
        var ends = visit.Player.SpecialItems.ToDictionary(rent => rent.Key, rent => Holdings.PlainTime(rent.Value, visit.Now));
        return visit.Receipt(done, Holdings.List(ends, visit.Catalogue.SpecialItems.Length));
    }

    static bool RentedSpecialItem(Visit visit)
    {
        var player = visit.Player;
        if (!visit.TryNumber("specitemnum", visit.Catalogue.SpecialItems.Length, out var number)) return false;
        if (!visit.TryNumber("tarif", tariffDays.Length, out var tariff)) return false;
        var goods = visit.Catalogue.SpecialItems[number];
        var end = player.SpecialItems.GetValueOrDefault(number);
        int[] prices = [goods.Day, goods.Week, goods.Unlimited];
        if (end == Player.ForGood || !visit.Allows($"s{number}", goods.NeedLevel) || !player.Pay(prices[tariff])) return false;
        player.SpecialItems[number] = tariff == GameParamsScript.ForGoodTariff ? Player.ForGood : Player.Extend(end, tariffDays[tariff], visit.Now);
        return true;
    }

    /// <summary>Sells VIP time. Without a number nothing is bought: the client asks how long the player's still lasts.</summary>
    public static string BuyVip(Visit visit)
    {
        var done = !visit.Form.Has("vipnum") || BoughtVip(visit);
        return visit.Receipt(done, vipEnd: Holdings.PlainTime(visit.Player.VipEnd, visit.Now));
    }

    static bool BoughtVip(Visit visit)
    {
        var player = visit.Player;
        if (!visit.TryNumber("vipnum", visit.Catalogue.VipPrices.Length, out var offer)) return false;
        if (player.VipEnd == Player.ForGood || !player.Pay(visit.Catalogue.VipPrices[offer])) return false;
        player.VipEnd = Player.Extend(player.VipEnd, tariffDays[offer], visit.Now);
        return true;
    }

    public static string BuySkin(Visit visit) =>
        visit.Receipt(BoughtSkin(visit), Holdings.List(visit.Player.Skins, visit.Catalogue.Skins.Length));

    static bool BoughtSkin(Visit visit)
    {
        var player = visit.Player;
        if (!visit.TryNumber("skinnum", visit.Catalogue.Skins.Length, out var number)) return false;
        if (!visit.TryNumber("c", visit.Catalogue.Characters.Length, out var character)) return false;
        var goods = visit.Catalogue.Skins[number];
        if (!visit.Catalogue.Characters[character].Skins.Contains(number)) return false;
        if (player.Skins.GetValueOrDefault(number) >= goods.NeedCount || !player.Pay(goods.Price)) return false;
        player.Skins[number] = goods.NeedCount;
        player.Character = character;
        return true;
    }

    public static string BuyClothes(Visit visit) =>
        visit.Receipt(BoughtClothes(visit), Holdings.List(visit.Player.Clothes, visit.Catalogue.Clothes.Length));

    static bool BoughtClothes(Visit visit)
    {
        var player = visit.Player;
        if (!visit.TryNumber("clothesnum", visit.Catalogue.Clothes.Length, out var number)) return false;
        var goods = visit.Catalogue.Clothes[number];
        if (player.Clothes.ContainsKey(number) || player.Level + 1 < goods.NeedLevel || !player.Pay(goods.Price)) return false;
        player.Clothes[number] = 1;
        return true;
    }

    /// <summary>The starting set of a battle royale for half an hour.</summary>
    public static string BuyTicket(Visit visit) =>
        visit.Player.TakeItems(visit.Catalogue.Key, visit.Catalogue.TicketKeys) ? Visit.Done : Visit.Refused;
}
