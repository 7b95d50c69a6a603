using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A skin or a module of weapons.</summary>
public class WSkinDescObj : IAsset
{
    /// <summary>A value of the weapon that changes while the skin or module is on it.</summary>
    public readonly record struct WeaponUpgradeRecord(WeaponUpgradeType upgradeType, float value);

    /// <summary>The weapon it is made for; none fits every one.</summary>
    public WeaponParamsObj? weaponParams;

    public TexureRef? icon;

    /// <summary>Laid on the weapon by a skin.</summary>
    public MaterialRef? material;

    /// <summary>Put on the weapon by a module.</summary>
    public GORef? go;

    public int price;

    /// <summary>The price as a share of the weapon's, for a skin or module without a price of its own.</summary>
    public float pricecoef;

    public int id;
    public bool hidden;
    public CaseType caseType;
    public WeaponUpgradeGroup group;
    public WeaponUpgradeRecord[] upgradeTypes = [];
    public int order;

    /// <summary>The level that the weapon needs for it.</summary>
    public int addLevel;

    public RareType rareType;

    public string getShopDesc() => Localize.weaponSkinDesc.ElementAtOrDefault(id) ?? "";
}
