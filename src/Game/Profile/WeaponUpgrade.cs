using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>The levels of weapons, what skins and modules add, and what they cost.</summary>
public static class WeaponUpgrade
{
    static List<WeaponParamsObj> Weapons => Zolt.IS?.weaponParams ?? [];

    /// <summary>Reads the level of every weapon; one that is not named is at the lowest.</summary>
    public static void Parse(JsonNode? wpu)
    {
        if (wpu is not JsonObject levels) return;
        foreach (var weapon in Weapons)
            weapon.currentLevelIndex = Math.Clamp(Json.Int(levels[$"{weapon.id}_0"]), 0, Math.Max(0, weapon.Damage.Length - 1));
    }

    /// <summary>The weapon alone, at its level. A shotgun's damage is that of all its pellets.</summary>
    public static WeaponUpgradeData getUpgradeDataRaw(int weaponId)
    {
        var weapon = Weapons[weaponId];
        var rounds = Math.Max(1, weapon.UsingBullets);
        var isShotgun = weapon.weaponGroup == InventoryScript.WeaponGroup.shotgun;
        return new WeaponUpgradeData
        {
            upgradeIndex = [weapon.currentLevelIndex, 0, weapon.currentDeltaShotIndex, weapon.currentClipSizeIndex, 0],
            upgradeValue =
            [
                weapon.Damage[weapon.currentLevelIndex] * (isShotgun ? rounds : 1),
                weapon.AccuracyAngle,
                weapon.DeltaShotArray[weapon.currentDeltaShotIndex] / (isShotgun ? 1 : rounds),
                weapon.clipSize[weapon.currentClipSizeIndex] / rounds,
                weapon.Distance,
            ],
        };
    }

    /// <summary>The weapon with all that is on it.</summary>
    /// <param name="setup">Takes the place of what is installed, slot by slot.</param>
    /// <param name="group">The slot in which <paramref name="skinId"/> is tried on; -1 for none.</param>
    public static WeaponUpgradeData getUpgradeData(int weaponId, int[]? setup, int group, int skinId)
    {
        var data = getUpgradeDataRaw(weaponId);
        var installed = Zolt.GPS?.weaponsCurrentSkin;
        for (var slot = 0; slot < installed?.GetLength(1); slot++)
        {
            var part = slot == group ? skinId : slot < setup?.Length ? setup[slot] : installed[weaponId, slot];
            if (part >= 0) ApplyUpgrade(data, part, Math.Max(1, Weapons[weaponId].UsingBullets));
        }
        return data;
    }

    /// <param name="rounds">Of one shot: the magazine is counted in shots here.</param>
    public static void ApplyUpgrade(WeaponUpgradeData wpu, int skinId, int rounds)
    {
        var values = wpu.upgradeValue;
        foreach (var (type, value) in Zolt.IS?.weaponSkins.ElementAtOrDefault(skinId)?.upgradeTypes ?? [])
        {
            switch (type)
            {
                case WeaponUpgradeType.accuracy:
                    values[WeaponUpgradeData.Accuracy] *= 1 - value * 0.01f;
                    break;
                case WeaponUpgradeType.damage:
                    values[WeaponUpgradeData.Damage] *= 1 + value * 0.01f;
                    break;
                case WeaponUpgradeType.rateoffire:
                    values[WeaponUpgradeData.Delay] *= 1 - value * 0.01f;
                    break;
                case WeaponUpgradeType.clipsize:
                    values[WeaponUpgradeData.Clip] += MathF.Floor(MathF.Round(2 * value) / rounds);
                    break;
                case WeaponUpgradeType.distance:
                    values[WeaponUpgradeData.Distance] += value;
                    break;
            }
        }
    }

    /// <summary>A weapon's values as the info panel shows them: steadiness in place of spread, shots a second in place of seconds a shot.</summary>
    public static float[] getUpgradeValue(int weaponId)
    {
        var values = getUpgradeDataRaw(weaponId).upgradeValue;
        var (spread, delay) = (values[WeaponUpgradeData.Accuracy], values[WeaponUpgradeData.Delay]);
        // A weapon without spread is as steady as one can be, a weapon without delay shoots once.
        values[WeaponUpgradeData.Accuracy] = spread <= 0 ? 100 : 77.7f * MathF.Pow(1 / (100 * spread), 0.25f);
        values[WeaponUpgradeData.Delay] = delay <= 0 ? 0 : 1 / delay;
        return values;
    }

    /// <summary>The server's price for this weapon, or else the catalogue's.</summary>
    public static int getPrice(int weaponId, int skinId)
    {
        if (Zolt.GPS?.upgradePrice.ElementAtOrDefault(weaponId) is { } prices && prices.ContainsKey(skinId)) return prices[skinId];
        return Zolt.IS?.weaponSkins[skinId].price ?? 0;
    }

    /// <summary>Without a price of its own a skin or module costs a share of the weapon's.</summary>
    public static PriceValue getPrice2(int weaponId, int skinId)
    {
        if (skinId < 0) return 0;
        if (getPrice(weaponId, skinId) is not 0 and var price) return price;
        return (int)MathF.Round((Zolt.GPS?.weaponsPrice1.ElementAtOrDefault(weaponId) ?? 0) * (Zolt.IS?.weaponSkins[skinId].pricecoef ?? 0));
    }
}
