using Vantor.Game;

namespace Vantor.Content;

/// <summary>Fills the cases of a catalogue, once all that may be in them is read.</summary>
static class Cases
{
    public static void Fill(InventoryScript catalogue)
    {
        foreach (var lines in Table.Read("boxes").Rows.GroupBy(row => row.Int("box")))
        {
            var number = lines.Key;
            if (catalogue.itemDesc.ElementAtOrDefault(number) is not CaseDescObj filled) throw lines.First().Fault("box", $"item {number} is neither a case nor a box");
            var records = lines.Select((row, place) => Line(row, place, catalogue));
            filled.records = [.. filled is BoxDescObj ? records : records.SelectMany(OneByOne)];
        }
    }

    static BoxRecord Line(TableRow row, int place, InventoryScript catalogue)
    {
        var (kind, rarity) = (row.Name<BoxInventarType>("kind"), row.Name<RareType>("rarity"));
        return new BoxRecord(kind, rarity, row.Int("weight"), place)
        {
            days = row.Int("days"),
            prizes = row["prizes"] is { Length: > 0 } named ? FastInventar.ParseMultiple(named, hasCount: true) : [.. AllOf(kind, rarity, catalogue)],
        };
    }

    static IEnumerable<BoxRecord> OneByOne(BoxRecord line) => line.prizes.Select(prize => line with { prizes = [prize] });

    /// <summary>Weapons of the bots, of the tutorial and of single modes come from no case.</summary>
    static IEnumerable<FastInventarCnt> AllOf(BoxInventarType kind, RareType rarity, InventoryScript all)
    {
        return kind switch
        {
            BoxInventarType.weapons => Select(InventarType.weapons, all.weaponParams, weapon => weapon.rareType == rarity && weapon.caseType != CaseType.none),
            BoxInventarType.weaponUpgradeSkin => Parts(group => group == WeaponUpgradeGroup.skin),
            BoxInventarType.weaponUpgradeBreloque => Parts(group => group == WeaponUpgradeGroup.dec),
            BoxInventarType.weaponUpgradeTTX => Parts(group => group is not (WeaponUpgradeGroup.skin or WeaponUpgradeGroup.dec)),
            BoxInventarType.skin => Select(InventarType.skin, all.skins, skin => skin.rareType == rarity),
            BoxInventarType.dress => Select(InventarType.dress, all.dressItems, piece => piece.rareType == rarity),
            _ => [],
        };

        IEnumerable<FastInventarCnt> Parts(Predicate<WeaponUpgradeGroup> fits) =>
            Select(InventarType.weaponSkin, all.weaponSkins, part => part.rareType == rarity && fits(part.group));
    }

    static IEnumerable<FastInventarCnt> Select<T>(InventarType type, List<T> entries, Predicate<T> fits) =>
        entries.Index().Where(entry => fits(entry.Item)).Select(entry => new FastInventarCnt(type, entry.Index, 1));
}
