using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The panel of the chosen weapon: what it is worth, and the buttons for what can be done about it now.</summary>
public sealed class WeaponInfo : Component
{
    const float SecondsOfRate = 10, FullAccuracy = 100;

    public required Label title, levelWeapon, rangLock;
    public required NamedBar[] prms;
    public required SceneObject find, useBtn, skinBtn, unlock;
    public required PriceButton buy, upgradeBtn;

    /// <summary>Tells how long a rented weapon is still held, in place of the note.</summary>
    public required ExpireTimer timer;

    /// <summary>Holds the buttons; those that are shown stand close together.</summary>
    public required Grid buttons;

    public int weaponId { get; private set; } = -1;
    bool _current;

    /// <param name="current">It is in the slot that is being filled.</param>
    public void ShowWeapon(int weapon, bool current)
    {
        (weaponId, _current) = (weapon, current);
        if (Zolt.GPS is { } profile && Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is { } record) Show(profile, Zolt.IS, record);
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => ShowWeapon(weaponId, _current);
    [Hears(Messages.Unlocked)] void UnlockEvent() => ShowWeapon(weaponId, _current);

    void Show(GameParamsScript profile, InventoryScript catalogue, WeaponParamsObj weapon)
    {
        title.Text = Localize.weaponNames[weapon.id];
        title.Color = catalogue.getRareColor(weapon.rareType);
        levelWeapon.Text = $"{Localize.ui_rarelabel[(int)weapon.rareType]}  -  {Localize.player_level}{weapon.currentLevelIndex + 1}";
        ShowNumbers(profile, weapon);
        var state = WeaponState.Of(profile, catalogue, weapon.id);
        var foundIn = state.IsHeld || state.CanBuy ? FastInventar.NONE : CaseBox.Find(catalogue, new(InventarType.weapons, weapon.id), profile.HasForGood);
        timer.Enabled = state.IsRented;                  // the note is the timer's then
        if (state.IsRented) timer.value = (int)profile.inventarWeaponsExpireTime[weapon.id];
        else rangLock.Text = Note(profile, catalogue, weapon, state, foundIn);
        ShowButtons(profile, weapon, state, foundIn != FastInventar.NONE);
    }

    /// <summary>Why it cannot be had now, or that it is the player's.</summary>
    static string Note(GameParamsScript profile, InventoryScript catalogue, WeaponParamsObj weapon, WeaponState state, FastInventar foundIn)
    {
        if (state.IsHeld) return Localize.T("ui_bought");
        var level = state.IsLocked ? Localize.Format("ui_needlvlforgun", weapon.needLevel, Purse.Text(profile.PriceOf(new(InventarType.weapons, weapon.id)))) : "";
        var chance = foundIn != FastInventar.NONE ? Localize.Format("ui_by_chance", catalogue.NameOf(foundIn) ?? "") : "";
        var sale = state.CanBuy && OfferBox.FactorOf(new(InventarType.weapons, weapon.id)) is < 1 and var factor ? Localize.Format("ui_sale_percent", MathF.Round(100 * (1 - factor))) : "";
        return string.Join('\n', new[] { sale, level, chance }.Where(line => line.Length > 0));
    }

    void ShowButtons(GameParamsScript profile, WeaponParamsObj weapon, WeaponState state, bool isInCase)
    {
        var level = weapon.currentLevelIndex;
        var canRise = _current && level + 1 < weapon.Damage.Length && level < profile.weaponsUpgradePrice1.Length;
        buy.Object.ActiveSelf = state.CanBuy;
        buy.value = profile.PriceOf(new(InventarType.weapons, weapon.id));
        useBtn.ActiveSelf = state.IsHeld && !_current;
        upgradeBtn.Object.ActiveSelf = canRise;
        if (canRise) upgradeBtn.value = profile.weaponsUpgradePrice1[level];
        unlock.ActiveSelf = state.IsLocked;
        find.ActiveSelf = isInCase;
        skinBtn.ActiveSelf = WeaponSkins.Count(weapon.id) > 0;
        buttons.Reposition();
    }

    // ---- what it is worth ----

    void ShowNumbers(GameParamsScript profile, WeaponParamsObj weapon)
    {
        var numbers = ToScreen(profile, WeaponUpgrade.getUpgradeData(weapon.id, null, -1, -1).upgradeValue);
        foreach (var (number, bar) in prms.Index())
        {
            bar.Object.ActiveSelf = IsShown(weapon, number);
            bar.Show($"{numbers[number]}", PartOfBar(profile, number, numbers[number]));
        }
    }

    /// <summary>A blade has neither magazine nor spread.</summary>
    public static bool IsShown(WeaponParamsObj weapon, int bar) => weapon.UsingBullets > 0 || bar is WeaponUpgradeData.Damage or WeaponUpgradeData.Delay;

    /// <summary>The numbers of a weapon as players read them: more is better in each.</summary>
    public static float[] ToScreen(GameParamsScript profile, float[] upgradeValue)
    {
        var shown = upgradeValue.ToArray();
        shown[WeaponUpgradeData.Accuracy] = FullAccuracy * (1 - shown[WeaponUpgradeData.Accuracy] / profile.maxValues[WeaponUpgradeData.Accuracy]);
        shown[WeaponUpgradeData.Delay] = shown[WeaponUpgradeData.Delay] > 0 ? SecondsOfRate / shown[WeaponUpgradeData.Delay] : 0;
        foreach (ref var value in shown.AsSpan()) value = MathF.Round(value);
        return shown;
    }

    /// <summary>Bars compare with the best that there is.</summary>
    public static float PartOfBar(GameParamsScript profile, int bar, float shown) =>
        Math.Min(1, shown / (bar == WeaponUpgradeData.Accuracy ? FullAccuracy : profile.maxValues[bar]));

    public void onSkinSetup() => TeskMenu.OpenTab<WSkinsMenu>(WSkinsMenu.PageName)?.ShowWeapon(weaponId);
}
