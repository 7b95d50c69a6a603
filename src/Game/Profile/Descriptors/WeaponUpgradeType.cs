namespace Vantor.Game;

/// <summary>What a module changes.</summary>
public enum WeaponUpgradeType { none, accuracy, damage, rateoffire, clipsize, reloadPerSec, distance }
