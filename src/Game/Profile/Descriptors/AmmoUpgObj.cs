namespace Vantor.Game;

public sealed class AmmoUpgObj : WSkinDescObj
{
    public WeaponUpgradeItemAmmo type;
}
