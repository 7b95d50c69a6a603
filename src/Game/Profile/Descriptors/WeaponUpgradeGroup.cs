namespace Vantor.Game;

/// <summary>Where a skin or a module goes on a weapon: its surface, sight, muzzle, rail, magazine or charm.</summary>
public enum WeaponUpgradeGroup { skin, pricel, dulo, light, ammo, dec }
