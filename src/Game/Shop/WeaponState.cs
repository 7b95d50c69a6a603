namespace Vantor.Game;

/// <summary>What the player can do about a weapon now.</summary>
/// <param name="IsHeld">He has it, for good or still for a while.</param>
/// <param name="CanBuy">He may, if he has the money.</param>
/// <param name="IsLocked">It is for sale, but above his level.</param>
/// <param name="IsRented">His time with it ends.</param>
public readonly record struct WeaponState(bool IsHeld, bool CanBuy, bool IsLocked, bool IsRented)
{
    public static WeaponState Of(GameParamsScript profile, InventoryScript catalogue, int weapon)
    {
        var record = catalogue.weaponParams[weapon];
        var isHeld = profile.inventarWeapons[weapon];
        var isForSale = !isHeld && record is { hidden: false, rareType: < RareType.legendary } && profile.PriceOf(new(InventarType.weapons, weapon)) > 0;
        var isLocked = isForSale && WeaponRang.needParamsUpgrade(weapon);
        return new(isHeld, isForSale && !isLocked, isLocked, isHeld && !profile.HasForGood(new(InventarType.weapons, weapon)));
    }
}
