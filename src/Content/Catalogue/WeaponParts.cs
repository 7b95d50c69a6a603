using Vantor.Game;

namespace Vantor.Content;

static class WeaponParts
{
    public static WSkinDescObj Read(TableRow row, List<WeaponParamsObj> weapons)
    {
        var group = row.Name<WeaponUpgradeGroup>("group");
        WSkinDescObj part = group switch
        {
            WeaponUpgradeGroup.pricel => new PricelUpgObj { type = row.Name<WeaponUpgradeItemPricel>("sort") },
            WeaponUpgradeGroup.dulo => new DuloUpgObj { type = row.Name<WeaponUpgradeItemDulo>("sort") },
            WeaponUpgradeGroup.light => new LightUpgObj { type = row.Name<WeaponUpgradeItemLight>("sort") },
            WeaponUpgradeGroup.ammo => new AmmoUpgObj { type = row.Name<WeaponUpgradeItemAmmo>("sort") },
            WeaponUpgradeGroup.dec => new DecUpgObj { type = row.Name<WeaponUpgradeItemDec>("sort") },
            _ => new WSkinDescObj(),
        };
        var weapon = row.Int("weapon");
        part.weaponParams = weapon < 0 ? null : weapons[weapon];
        part.group = group;
        part.order = row.Int("number");
        part.price = row.Int("price");
        part.rareType = row.Name<RareType>("rarity");
        part.upgradeTypes = [.. row.Pairs("adds").Select(Upgrade)];
        part.icon = CatalogueContent.Icon(row["icon"]);
        if (group == WeaponUpgradeGroup.skin) part.material = new MaterialRef(WeaponPaint.Material(WeaponPaint.Of(row["icon"]).Paint));
        else part.go = new GORef(row["icon"]);
        return part;
    }

    static WSkinDescObj.WeaponUpgradeRecord Upgrade(KeyValuePair<string, double> added) =>
        new(Enum.Parse<WeaponUpgradeType>(added.Key), (float)added.Value);
}
