namespace Vantor.Game;

/// <summary>What can come out of a case or a box.</summary>
public static class CaseBox
{
    /// <summary>Masks with a bit for each kind; the last one is for skins of weapons.</summary>
    public const int rareAll = 1 << (int)InventarType.items | 1 << (int)InventarType.skin | 1 << (int)InventarType.dress | 1 << WeaponSkinBit;
    public const int rareWeaponsAndUpgrades = 0;

    const int WeaponSkinBit = 10;

    public static FastInventar Find(CaseType ct)
    {
        if (ct == CaseType.none) return FastInventar.NONE;
        var number = Zolt.IS?.itemDesc.FindIndex(item => item.itemType == ShopItemType.cases && item.caseType == ct) ?? -1;
        return number < 0 ? FastInventar.NONE : new FastInventar(InventarType.items, number);
    }

    public static FastInventar[] selectGameItems(CaseType caseType, bool onlyNew)
    {
        if (caseType is CaseType.none or CaseType.weaponRentBox or CaseType.standartBox or CaseType.legendaryBox) return [];
        if (caseType is CaseType.rareCase or CaseType.legendaryCase) return selectRareItems(caseType, onlyNew);
        if (Zolt.IS is not { } all) return [];
        return
        [
            .. Select(InventarType.weaponSkin, all.weaponSkins, skin => skin.caseType == caseType),
            .. Select(InventarType.items, all.itemDesc, item =>
                item.caseType == caseType && item.itemType is not (ShopItemType.cases or ShopItemType.keys or ShopItemType.boost)),
            .. Select(InventarType.weapons, all.weaponParams, weapon => weapon.caseType == caseType),
            .. Select(InventarType.skin, all.skins, skin => skin.caseType == caseType),
            .. Select(InventarType.dress, all.dressItems, piece => piece.caseType == caseType),
        ];
    }

    public static FastInventar[] selectRareItems(CaseType caseType, bool onlyNew) =>
        selectRareItems(caseType == CaseType.rareCase ? RareType.rare : RareType.legendary, rareWeaponsAndUpgrades, onlyNew);

    /// <param name="inventarTypes">A mask of the kinds beside weapons and modules.</param>
    /// <param name="onlyNew">Leaves out weapons, skins and modules that the player has.</param>
    public static FastInventar[] selectRareItems(RareType rareType, int inventarTypes, bool onlyNew)
    {
        if (Zolt.IS is not { } all || Zolt.GPS is not { } profile) return [];
        return
        [
            .. Select(InventarType.weaponSkin, all.weaponSkins, skin =>
                skin.rareType == rareType
                && (skin.group != WeaponUpgradeGroup.skin || Wanted(WeaponSkinBit))
                && !(onlyNew && profile.weaponsSkin[skin.id] == 1)),
            .. Select(InventarType.weapons, all.weaponParams, weapon =>
                weapon.rareType == rareType && !(onlyNew && profile.inventarWeapons[weapon.id])),
            .. Select(InventarType.dress, all.dressItems, piece => piece.rareType == rareType && Wanted((int)InventarType.dress)),
            .. Select(InventarType.skin, all.skins, skin => skin.rareType == rareType && Wanted((int)InventarType.skin)),
            .. Select(InventarType.items, all.itemDesc, item =>
                item.rareType == rareType && Wanted((int)InventarType.items) && item.itemType != ShopItemType.boost),
        ];

        bool Wanted(int kind) => (inventarTypes & 1 << kind) != 0;
    }

    /// <summary>The modules and weapons that the lines of a box name.</summary>
    public static FastInventar[] selectBoxItems(CaseType caseType)
    {
        var found = Find(caseType);
        if (found == FastInventar.NONE || Zolt.IS?.itemDesc[found.Num] is not BoxDescObj box) return [];
        return [.. box.records.SelectMany(line => selectRareItems(line.rare, rareWeaponsAndUpgrades, onlyNew: false))];
    }

    static IEnumerable<FastInventar> Select<T>(InventarType type, List<T> entries, Predicate<T> fits) =>
        entries.Index().Where(entry => fits(entry.Item)).Select(entry => new FastInventar(type, entry.Index));
}
