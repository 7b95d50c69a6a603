namespace Vantor.Game;

public sealed class LightUpgObj : WSkinDescObj
{
    public WeaponUpgradeItemLight type;
}
