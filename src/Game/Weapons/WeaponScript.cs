using Vantor.Engine;

namespace Vantor.Game;

// A weapon in somebody's hands; it rests while nobody holds it, as in the shop.
public partial class WeaponScript : Component
{
    /// <summary>The code of empty hands.</summary>
    public const long emptySetupCode = 255;

    public const int SetupSlots = 6;

    public PlayerScript? owner;
    public int weaponId = -1;

    /// <summary>The skin and the modules on it, by <see cref="WeaponUpgradeGroup"/>; -1 for none.</summary>
    public int[]? currentSetup;

    /// <summary>Rounds in the magazine and beside it.</summary>
    public float clips;
    public int bullets, clipSize;

    public short Damage;
    public float DeltaShot, distance, fatalDistance, reloadPerSec;

    /// <summary>Degrees of spread: the weapon's own, and that of the present shot.</summary>
    public float WeaponAccuracy, accuarcy;

    public bool sniper;

    /// <summary>Weapon, skin and modules in one number, as others learn them.</summary>
    public long weaponHashCode;

    public static long encodeS64(WeaponScript? weapon)
    {
        if (weapon is null) return emptySetupCode;
        var code = (long)(weapon.weaponId & 0xFF);
        for (var slot = 0; slot < SetupSlots; slot++)
            code |= (long)((weapon.currentSetup?[slot] ?? -1) + 1 & 0xFF) << 8 * (slot + 1);
        return code;
    }

    public static int[] decodeS64(long code) => [.. Enumerable.Range(1, SetupSlots).Select(slot => (int)(code >> 8 * slot & 0xFF) - 1)];

    /// <summary>Gives it to an avatar and works out its numbers from catalogue, modules and character.</summary>
    public void Prepare(PlayerScript holder, int id, bool renew) { }
}
