using Vantor.Game;

namespace Vantor.Content;

static class Items
{
    public static ItemDescObj Read(TableRow row)
    {
        var kind = row.Name<ShopItemType>("kind");
        var item = kind switch
        {
            ShopItemType.cases => new BoxDescObj { needKeyCount = row.Int("keys"), records = Contents(row.Name<RareType>("rarity")) },
            ShopItemType.boost => Boost(row),
            _ => row.First switch
            {
                "0" => new GrenadeItemDesc(),
                "1" => new FlashItemDesc { damage = 0 },
                "2" or "3" => new GrenadeItemDesc { damage = 40, explosionRadius = 5 },
                "6" or "9" => new MineItemDesc { explosionDelay = 0.5f },
                _ => new ItemDescObj(),
            },
        };
        (item.itemType, item.price, item.needLevel, item.rareType) = (kind, row.Int("price"), row.Int("level"), row.Name<RareType>("rarity"));
        item.caseType = CaseOf(row["name"]);
        item.availInDM = true;
        item.Hidden = item.price == 0 && kind != ShopItemType.cases;
        if (row["icon"] is { Length: > 0 } icon) item.r = CatalogueContent.Icon($"Items/{icon}");
        return item;
    }

    static BoostDescObj Boost(TableRow row) => new()
    {
        boostType = row.Name<BoostDescObj.BoostType>("boost"), timeActive = row.Float("seconds"), valueBoost = row.Float("strength"),
    };

    static CaseType CaseOf(string name) => name switch
    {
        "Box" => CaseType.standartBox,
        "Legendary box" => CaseType.legendaryBox,
        "Rare case" => CaseType.rareCase,
        "Legendary case" => CaseType.legendaryCase,
        "Rental box" => CaseType.weaponRentBox,
        _ => CaseType.none,
    };

    /// <summary>Money and items most of the time, something of the box's own rarity now and then.</summary>
    static BoxDescObj.BoxRecord[] Contents(RareType best) =>
    [
        new(BoxInventarType.money, RareType.standart, 50, 0),
        new(BoxInventarType.items, RareType.standart, 30, 1),
        new(BoxInventarType.weaponUpgradeTTX, RareType.rare, 14, 2),
        new(BoxInventarType.weapons, best == RareType.legendary ? RareType.legendary : RareType.rare, 6, 3),
    ];
}
