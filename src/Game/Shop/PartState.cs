namespace Vantor.Game;

/// <summary>What the player can do about a skin or module of one weapon now.</summary>
/// <param name="IsLocked">The weapon's own level is too low for it.</param>
public readonly record struct PartState(bool IsOwned, bool CanBuy, bool IsLocked, int Price)
{
    public static PartState Of(GameParamsScript profile, InventoryScript catalogue, int weapon, int part)
    {
        if (part < 0) return new(true, false, false, 0);             // nothing at all
        var record = catalogue.weaponSkins[part];
        var isOwned = profile.weaponsSkin[part, weapon];
        var price = WeaponUpgrade.getPrice2(weapon, part).price;
        var isLocked = !isOwned && record.addLevel > catalogue.weaponParams[weapon].currentLevelIndex;
        return new(isOwned, !isOwned && !isLocked && !record.hidden && price > 0, isLocked, price);
    }
}
