using Vantor.Engine;

namespace Vantor.Game;

// A weapon in somebody's hands; it rests while nobody holds it, as in the shop. Its template says how it shoots, looks and sounds, the
// catalogue how strong it is.
public partial class WeaponScript : Component
{
    /// <summary>The code of empty hands.</summary>
    public const long emptySetupCode = 255;

    public const int SetupSlots = 6;

    public PlayerScript? owner;
    public int weaponId = -1;

    /// <summary>The skin and the modules on it, by <see cref="WeaponUpgradeGroup"/>; -1 for none.</summary>
    public int[]? currentSetup;

    public int currentWeaponSkin => currentSetup?[0] ?? -1;

    /// <summary>Its row in the catalogue, which all weapons of its kind share.</summary>
    protected WeaponParamsObj? parameters => Zolt.IS?.weaponParams.ElementAtOrDefault(weaponId);

    // ---- the code ----

    /// <summary>Weapon, skin and modules in one number, as others learn them.</summary>
    public long weaponHashCode;

    public static long encodeS64(WeaponScript? weapon) => weapon is null ? emptySetupCode : encodeS64(weapon.weaponId, weapon.currentSetup);

    public static long encodeS64(int weapon, int[]? setup)
    {
        var code = (long)(weapon & 0xFF);
        for (var slot = 0; slot < SetupSlots; slot++) code |= (long)((setup?.ElementAtOrDefault(slot) ?? -1) + 1 & 0xFF) << 8 * (slot + 1);
        return code;
    }

    public static int[] decodeS64(long code) => [.. Enumerable.Range(1, SetupSlots).Select(slot => (int)(code >> 8 * slot & 0xFF) - 1)];

    /// <summary>What a room says of a weapon: its code, or a mere number.</summary>
    public static long ToS64(object? value) => value switch
    {
        int weapon => weapon & 0xFF,
        long code => code,
        _ => 0,
    };

    // ---- the magazine ----

    /// <summary>Rounds in the magazine and beside it. The reserve never ends.</summary>
    public float clips;
    public int bullets, clipSize;

    public int RoundsOfShot => parameters?.UsingBullets ?? 0;

    /// <summary>The magazine holds enough for one more shot; a blade needs nothing.</summary>
    public bool Loaded => clips >= RoundsOfShot;

    public void SubtractBullets() => clips -= RoundsOfShot;

    /// <summary>The whole shots that are left.</summary>
    public int GetCurrentWeaponShootingCount() => RoundsOfShot > 0 ? Math.Max(0, (int)(clips / RoundsOfShot)) : 0;
}
