namespace Vantor.Game;

public enum WeaponUpgradeItemLight { laser, light }
