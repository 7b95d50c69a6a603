namespace Vantor.Game;

/// <summary>Weapons of a group are unlocked one after the other.</summary>
public static class WeaponRang
{
    static bool IsOwned(int weapon) => Expiry.IsHeld(Zolt.GPS?.inventarWeaponsExpireTime.ElementAtOrDefault(weapon) ?? Expiry.Never);

    /// <summary>The player's level is too low for it.</summary>
    public static bool needParamsUpgrade(int weaponId) =>
        !IsOwned(weaponId) && Zolt.GPS is { } profile && !profile.weaponUnlock[weaponId]
        && profile.playerLevel < Zolt.IS?.weaponParams[weaponId].needLevel;

    /// <summary>An earlier weapon of the same group has to be unlocked first.</summary>
    public static bool needUnlock(int weaponId)
    {
        if (IsOwned(weaponId) || Zolt.IS is not { } catalogue) return false;
        var weapon = catalogue.weaponParams[weaponId];
        return catalogue.weaponParams.Take(weaponId)
            .Any(other => other.weaponGroup == weapon.weaponGroup && other.order < weapon.order && needParamsUpgrade(other.id));
    }
}
