using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_upgrade_weapon": what the next step of one of a weapon's values costs, or more ammunition at the start.</summary>
public sealed class UpgradeWeaponDialog : Component
{
    public const string ObjectName = "dialog_upgrade_weapon";

    const int Ammunition = 4, Price = 1, OtherPrice = 2;

    public required PriceButton price;
    public required Label title;

    int weaponId, numParam, cost;

    /// <summary>The kind of ammunition.</summary>
    public int bt;

    /// <param name="numParam">0 to 3 one of the weapon's values, 4 its ammunition.</param>
    public void Show(int weaponId, int numParam)
    {
        (this.weaponId, this.numParam) = (weaponId, numParam);
        if (Object.ActiveSelf) Draw();
        else Object.ActiveSelf = true;
    }

    protected override void OnEnable() => Draw();

    void Draw()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS?.weaponParams.ElementAtOrDefault(weaponId) is not { } weapon) return;
        if (numParam == Ammunition) ShowAmmunition(profile, weapon.initialAmountIndex);
        else ShowValue(weapon, numParam);
        price.isGold = true;
        price.value = cost;
        price.Object.Get<Button>()?.Enabled = true;
    }

    void ShowAmmunition(GameParamsScript profile, int amount)
    {
        cost = profile.bulletsPrice[bt, amount, Price] is not 0 and var first ? first : profile.bulletsPrice[bt, amount, OtherPrice];
        title.Text = $"{Localize.is_initial_ammo} {Localize.bulletsNames.ElementAtOrDefault(bt)}";
    }

    /// <summary>Values have no price of their own: a weapon gets better as a whole.</summary>
    void ShowValue(WeaponParamsObj weapon, int numParam)
    {
        int[] levels = [weapon.currentDamageIndex, 0, weapon.currentDeltaShotIndex, weapon.currentClipSizeIndex];
        cost = 0;
        title.Text = $"{Localize.weapon_upgrade_name.ElementAtOrDefault(numParam)} - {Localize.T("needParamsToBuyLevel")} {levels[numParam] + 1}";
    }

    /// <summary>Once for each showing. No server sells it yet; one that does answers to <see cref="UpgradeWeaponDone"/>.</summary>
    public void OnUpgradeClick()
    {
        if (Zolt.GPS is { } profile && Purse.CanPay(profile, cost)) price.Object.Get<Button>()?.Enabled = false;
    }

    public void UpgradeWeaponDone()
    {
        Zolt.SendMonoMessage(Messages.WeaponsChanged);
        Object.ActiveSelf = false;
    }
}
