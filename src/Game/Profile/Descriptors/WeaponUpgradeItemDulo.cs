namespace Vantor.Game;

public enum WeaponUpgradeItemDulo { silencer, flashhider, compens }
