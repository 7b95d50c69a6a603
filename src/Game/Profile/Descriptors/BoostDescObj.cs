namespace Vantor.Game;

/// <summary>Something laid out in a battle that helps for a while.</summary>
public sealed class BoostDescObj : ItemDescObj
{
    public enum BoostType { None = -1, Healing, Ammo, Shield, SuperDamage, ShootingArea, Hidden, FreezingZone, SuperSeed }

    public BoostType boostType;

    /// <summary>The strength of the boost.</summary>
    public float valueBoost;

    /// <summary>Seconds.</summary>
    public float timeActive;
}
