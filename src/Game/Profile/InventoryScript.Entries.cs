namespace Vantor.Game;

// What every screen says of an entry, whatever its kind.
partial class InventoryScript
{
    /// <summary>The name of an entry in the player's language; none for what has no name.</summary>
    public string? NameOf(FastInventar fi) => fi.Num < 0 ? null : fi.Type switch
    {
        InventarType.items => Localize.gameItemsNames.ElementAtOrDefault(fi.Num),
        InventarType.weapons => Localize.weaponNames.ElementAtOrDefault(fi.Num),
        InventarType.weaponSkin => NameOfWeaponSkin(fi.Num),
        InventarType.spec => Localize.specItemsName.ElementAtOrDefault(fi.Num),
        InventarType.skin => Localize.skinName.ElementAtOrDefault(fi.Num),
        InventarType.dress => Localize.clothesName.ElementAtOrDefault(fi.Num),
        InventarType.money => Localize.T("money"),
        _ => null,
    };

    /// <summary>One without a name of its own is called what it is.</summary>
    string NameOfWeaponSkin(int number)
    {
        if (Localize.weaponSkinNames.ElementAtOrDefault(number) is { Length: > 0 } name) return name;
        return Localize.T(weaponSkins.ElementAtOrDefault(number)?.group switch
        {
            WeaponUpgradeGroup.dec => "weaponUpgradeBreloque",
            null or WeaponUpgradeGroup.skin => "weaponUpgradeSkin",
            _ => "weaponUpgradeTTX",
        });
    }

    public RareType RarityOf(FastInventar fi) => fi.Type switch
    {
        InventarType.weapons => weaponParams.ElementAtOrDefault(fi.Num)?.rareType,
        InventarType.weaponSkin => weaponSkins.ElementAtOrDefault(fi.Num)?.rareType,
        InventarType.skin => skins.ElementAtOrDefault(fi.Num)?.rareType,
        InventarType.dress => dressItems.ElementAtOrDefault(fi.Num)?.rareType,
        _ => null,
    } ?? RareType.standart;
}
