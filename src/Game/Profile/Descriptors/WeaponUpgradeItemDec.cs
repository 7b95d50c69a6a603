namespace Vantor.Game;

public enum WeaponUpgradeItemDec { breloque }
