using Vantor.Game;

namespace Vantor.Content;

static class Items
{
    public static ItemDescObj Read(TableRow row)
    {
        var kind = row.Name<ShopItemType>("kind");
        var item = Make(row, kind);
        item.itemType = kind;
        item.page = row.Int("page");
        item.order = row.Int("number");
        item.price = row.Int("price");
        item.needLevel = row.Int("level");
        item.rareType = row.Name<RareType>("rarity");
        item.availInDM = true;
        item.Hidden = item.price == 0 && kind is not (ShopItemType.cases or ShopItemType.keys);
        if (row["icon"] is { Length: > 0 } icon) item.r = CatalogueContent.Icon($"Items/{icon}");
        return item;
    }

    static ItemDescObj Make(TableRow row, ShopItemType kind) => (kind, row["sort"]) switch
    {
        (ShopItemType.cases, "rareCase" or "legendaryCase") => new CaseDescObj
        {
            caseType = row.Name<CaseType>("sort"),
            needKeyCount = row.Int("keys"),
        },
        (ShopItemType.cases, _) => new BoxDescObj
        {
            caseType = row.Name<CaseType>("sort"),
            needKeyCount = row.Int("keys"),
        },
        (ShopItemType.boost, _) => new BoostDescObj
        {
            boostType = row.Name<BoostDescObj.BoostType>("sort"),
            timeActive = row.Float("seconds"),
            valueBoost = row.Float("strength"),
        },
        (_, "grenade" or "flash" or "frost") when row["icon"] == "" => throw row.Fault("icon", "what is thrown needs a drawing"),
        (_, "grenade" or "frost") => new GrenadeItemDesc { damage = row.Float("strength"), explosionRadius = row.Float("blast") },
        (_, "flash") => new FlashItemDesc
        {
            damage = row.Float("strength"),
            explosionRadius = row.Float("blast"),
            fullflashtime = row.Float("seconds"),
        },
        (_, "mine" or "laser-mine") => new MineItemDesc
        {
            damage = row.Float("strength"),
            explosionRadius = row.Float("blast"),
            explosionDelay = row.Float("seconds"),
        },
        (_, "" or "health" or "ammunition" or "wire" or "tnt" or "turret" or "trap") => new ItemDescObj(),
        _ => throw row.Fault("sort", "it is none of grenade, flash, frost, mine, laser-mine, wire, tnt, turret, trap, health and ammunition"),
    };
}
