namespace Vantor.Game;

/// <summary>Get a weapon.</summary>
public class TaskBuyWeapon : TaskPurchase
{
    protected override int Owned(GameParamsScript profile) => Expiry.IsHeld(profile.inventarWeaponsExpireTime.ElementAtOrDefault(Setting(0))) ? 1 : 0;
}
