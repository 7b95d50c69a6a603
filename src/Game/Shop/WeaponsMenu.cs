using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The arsenal: weapons by group, the chosen one on the stage, and beside it what it is worth and costs.</summary>
public sealed class WeaponsMenu : Component
{
    public const string PageName = "Arsenal_menu";

    const int SlotOfItsKind = -1;

    /// <summary>The quick slot that is being filled.</summary>
    int _currentFISlot = SlotOfItsKind;
    SlotKind? slotKind;
    bool returns;

    public required CellList list;
    public required WeaponInfo info;
    public required WeaponsRoom room;
    public required Label heading;
    public required Grid grid;

    /// <summary>The tabs, and by the same number the group of each; the first shows all.</summary>
    public required Toggle[] filters;
    public required InventoryScript.WeaponGroup?[] grups;

    protected override void OnCreate()
    {
        foreach (var filter in filters) filter.Changed.Add(this, nameof(onFilter));
        list.Changed.Add(this, nameof(onSelectWeapon));
    }

    protected override void OnEnable()
    {
        Zolt.SS?.require("Weapons");
        if (returns) onSelectWeapon();
        else ShowTabs();
        returns = false;
    }

    /// <summary>Forgets what is shown, unless the player only looks at the chosen weapon's modules and comes back.</summary>
    protected override void OnDisable()
    {
        returns = TeskMenu.instance?.head.currentTab?.Name == WSkinsMenu.PageName;
        if (!returns) BeginAnew();
    }

    public void BeginAnew() => (_currentFISlot, slotKind, returns) = (SlotOfItsKind, null, false);

    // ---- the list ----

    /// <summary>Shows only what fits into a quick slot, and puts it there.</summary>
    public void HideButtons(SlotKind kind, int slot)
    {
        (slotKind, _currentFISlot) = (kind, slot);
        ShowTabs();
    }

    void ShowTabs()
    {
        foreach (var (filter, group) in filters.Zip(grups))
            filter.Object.ActiveSelf = group is { } one ? Fits(one) : slotKind is null or SlotKind.GUN;
        grid.Reposition();
        var first = Array.Find(filters, filter => filter.Object.ActiveSelf);
        if (first is null || first.Value) SelectItems();
        else first.Value = true;
    }

    /// <summary>Weapons of that group can lie in the slot that is being filled, if one is.</summary>
    bool Fits(InventoryScript.WeaponGroup group) => slotKind is null || KindOf(group) == slotKind;

    static SlotKind KindOf(InventoryScript.WeaponGroup group) => group switch
    {
        InventoryScript.WeaponGroup.melee => SlotKind.MELEE,
        InventoryScript.WeaponGroup.pistol => SlotKind.PISTOL,
        _ => SlotKind.GUN,
    };

    void onFilter()
    {
        if (Toggle.Current is { Value: true }) SelectItems();
    }

    void SelectItems()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        var group = grups.ElementAtOrDefault(Array.FindIndex(filters, filter => filter.Value));
        heading.Text = Localize.T(group is null ? "ui_guns_all" : $"ui_guns_{group}");
        var shown = catalogue.weaponParams
            .Where(weapon => group is null ? Fits(weapon.weaponGroup) : weapon.weaponGroup == group)
            .Where(weapon => profile.inventarWeapons[weapon.id] || !weapon.hidden || weapon.caseType != CaseType.none)
            .OrderBy(weapon => weapon.order);
        var slot = Math.Max(_currentFISlot, 0);
        list.Fill(shown.Select(weapon => new FastInventar(InventarType.weapons, weapon.id)), profile.fastInventar[slot]);
        ShowChosen(profile);
    }

    /// <summary>The weapon is in the slot that "use" would put it into.</summary>
    bool IsSet(GameParamsScript profile, FastInventar weapon) => profile.fastInventar[SlotOf(weapon.Num)] == weapon;

    /// <summary>A special weapon that was bought is carried as the main one; only what is found in a battle has a slot beside it.</summary>
    int SlotOf(int weapon)
    {
        if (_currentFISlot != SlotOfItsKind) return _currentFISlot;
        return Zolt.IS?.weaponParams[weapon].weaponGroup switch
        {
            InventoryScript.WeaponGroup.pistol => PlayerScript.PistolSlot,
            InventoryScript.WeaponGroup.melee => PlayerScript.MeleeSlot,
            _ => PlayerScript.MainSlot,
        };
    }

    void onSelectWeapon()
    {
        if (Zolt.GPS is { } profile) ShowChosen(profile);
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => onSelectWeapon();

    void ShowChosen(GameParamsScript profile)
    {
        list.Mark(weapon => IsSet(profile, weapon));
        info.Object.ActiveSelf = list.selected is not null;
        if (list.selected is null)
        {
            room.Clear();
            return;
        }
        info.ShowWeapon(list.Chosen.Num, IsSet(profile, list.Chosen));
        room.onSelectWeapon(list.Chosen.Num);
    }

    // ---- buttons ----

    public void onBuyClick()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        var weapon = list.Chosen.Num;
        if (!WeaponState.Of(profile, catalogue, weapon).CanBuy || !Purse.CanPay(profile, profile.PriceOf(new(InventarType.weapons, weapon)))) return;
        profile.BuyWeapon(weapon, GameParamsScript.ForGoodTariff, catalogue.Object, nameof(InventoryScript.BuyWeaponDone));
        Zolt.SN?.PostWeaponOnWall(weapon);
    }

    public void onUnlockClick() => UnlockDialog.Open(list.Chosen);
    public void onFindClick() => OpeningDialog.ShowDialog(list.Chosen);

    public void onUseClick()
    {
        if (Zolt.GPS is { } profile && profile.inventarWeapons[list.Chosen.Num]) profile.Equip(SlotOf(list.Chosen.Num), list.Chosen);
    }

    public void onUpgradeWeapon()
    {
        if (Button.IsSecondClick || Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        var level = catalogue.weaponParams[list.Chosen.Num].currentLevelIndex;
        if (level < profile.weaponsUpgradePrice1.Length && Purse.CanPay(profile, profile.weaponsUpgradePrice1[level])) profile.WeaponUpgradeSend(list.Chosen.Num);
    }
}
