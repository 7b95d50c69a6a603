namespace Vantor.Game;

public enum WeaponUpgradeItemPricel { x2, holo, colim1, colim2 }
