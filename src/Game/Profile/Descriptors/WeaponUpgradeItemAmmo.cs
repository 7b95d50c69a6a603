namespace Vantor.Game;

public enum WeaponUpgradeItemAmmo { fastammo, bigammo }
