namespace Vantor.Game;

public sealed class DuloUpgObj : WSkinDescObj
{
    public WeaponUpgradeItemDulo type;
}
