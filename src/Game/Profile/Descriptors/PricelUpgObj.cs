namespace Vantor.Game;

public sealed class PricelUpgObj : WSkinDescObj
{
    public WeaponUpgradeItemPricel type;
}
