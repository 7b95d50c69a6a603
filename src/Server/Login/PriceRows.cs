namespace Vantor.Server;

/// <summary>
/// The price tables as the client reads them: fixed rows, then one row for each thing, and a header with their numbers at the end.
/// </summary>
static class PriceRows
{
    const int UnboxPrices = 2, NewLevelBonus = 3, RankLimits = 4, HallOfFame = 5, Training = 13, BonusDays = 16, Vip = 17, VipBonus = 18;
    const int FixedRows = 20;
    const string NoPair = "0:0";

    public static List<string> Write(Catalogue catalogue)
    {
        var rows = Enumerable.Repeat("", FixedRows).ToList();
        rows[UnboxPrices] = string.Join(';', catalogue.UnboxPrices);
        rows[NewLevelBonus] = $"{catalogue.NewLevelBonus}";
        rows[RankLimits] = string.Join(';', catalogue.Ranks.Select(rank => rank.Limit));
        rows[HallOfFame] = string.Join(';', catalogue.Ranks.Select(rank => rank.HallOfFame));
        rows[Training] = NoTraining;
        rows[BonusDays] = NoPair;
        rows[Vip] = string.Join(';', catalogue.VipPrices.Select(price => $"{price}:0"));
        rows[VipBonus] = $"{catalogue.VipBonus}";

        rows.AddRange(catalogue.Items.Select(item => $"0;{item.Price};{item.Keys}"));
        rows.AddRange(catalogue.Weapons.Select(weapon => $"0;{weapon.Price};0;0;0;0;0"));
        rows.AddRange(catalogue.SpecialItems.Select(item => $"0;{item.Day};{item.Week};{item.Unlimited}"));
        rows.AddRange(catalogue.Clothes.Select(WithBonuses));
        rows.Add("");                            // ammunition is free
        rows.Add(string.Join('*', catalogue.Skins.Select(WithBonuses)));
        rows.Add(string.Join(';', catalogue.Weapons.Select(PartPrices)));
        rows.Add(catalogue.WeaponParts.Length == 0 ? "0" : string.Join(';', catalogue.WeaponParts.Select(part => part.Price)));
        rows.Add($"0;{catalogue.Items.Length};{catalogue.Weapons.Length};{catalogue.SpecialItems.Length};{catalogue.Clothes.Length}");
        return rows;
    }

    /// <summary>Five values of each player, eight steps each with a need, two prices and what they give: nothing to train.</summary>
    static readonly string NoTraining = string.Join('*', Enumerable.Repeat($"0:{string.Join(':', Enumerable.Repeat("0;0;0;0;0", 8))}", 5));

    static string WithBonuses(Goods goods)
    {
        var bonuses = goods.Bonuses.Select(bonus => $";{bonus.Key}={bonus.Value}");
        return $"0;{goods.Price};0;0{string.Concat(bonuses)}";
    }

    static string PartPrices(WeaponGoods weapon) => string.Join('\n', weapon.PartPrices.Select(part => $"{part.Key}:{part.Value}"));
}
