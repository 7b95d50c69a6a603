namespace Vantor.Game;

public sealed class DecUpgObj : WSkinDescObj
{
    public WeaponUpgradeItemDec type;
}
