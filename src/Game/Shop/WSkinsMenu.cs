using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The skins and modules of one weapon: tried on at once, and compared with what is on it.</summary>
public sealed class WSkinsMenu : Component
{
    public const string PageName = "wskins_menu";

    const int Nothing = -1;

    public required CellList list;
    public required WeaponsRoom room;
    public required Grid grid;

    /// <summary>One for each <see cref="WeaponUpgradeGroup"/>.</summary>
    public required Toggle[] filters;
    public required WeaponUpgradeParams[] prms;
    public required Label heading, title, rareLabel, infoUpgrage, rangLock;
    public required SceneObject findBtn, useButton;
    public required PriceButton buyBtn;
    public required Grid buttons;

    public int weaponId { get; private set; }

    int selectedSlot => Math.Max(0, Array.FindIndex(filters, filter => filter.Value));

    protected override void OnCreate()
    {
        foreach (var filter in filters) filter.Changed.Add(this, nameof(onFilter));
        list.Changed.Add(this, nameof(onSelectWeapon));
    }

    protected override void OnEnable() => ShowWeapon(weaponId);

    protected override void OnDisable()
    {
        if (TeskMenu.instance?.head is { } head && head.currentTab?.Name != WeaponsMenu.PageName) head.FindTab<WeaponsMenu>(WeaponsMenu.PageName)?.BeginAnew();
    }

    public void ShowWeapon(int weapon)
    {
        weaponId = weapon;
        if (Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is not { } record) return;
        foreach (var (slot, filter) in filters.Index()) filter.Object.ActiveSelf = record.upgrades.Any(part => (int)part.obj.group == slot);
        grid.Reposition();
        var first = Array.Find(filters, filter => filter.Object.ActiveSelf);
        if (first is null || filters[selectedSlot] is { Value: true, Object.ActiveSelf: true }) SelectItems();
        else first.Value = true;
    }

    void onFilter()
    {
        if (Toggle.Current is { Value: true }) SelectItems();
    }

    /// <summary>Lists what fits in the chosen place. What was tried on in another is taken off again.</summary>
    void SelectItems()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        room.onSelectWeapon(weaponId);
        heading.Text = Localize.T($"ui_parts_{(WeaponUpgradeGroup)selectedSlot}");
        var parts = catalogue.weaponParams[weaponId].upgrades.Select(part => part.obj)
            .Where(part => (int)part.group == selectedSlot && (!part.hidden || profile.weaponsSkin[part.id, weaponId]))
            .OrderBy(part => part.order)
            .Select(part => part.id);
        list.Fill(parts.Prepend(Nothing).Select(Entry), Entry(Installed(profile)));
        Show(profile, catalogue);
    }

    static FastInventar Entry(int part) => new(InventarType.weaponSkin, part);

    int Installed(GameParamsScript profile) => Math.Max(Nothing, profile.weaponsCurrentSkin[weaponId, selectedSlot]);

    void onSelectWeapon()
    {
        if (Zolt.GPS is { } profile && Zolt.IS is { } catalogue) Show(profile, catalogue);
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => onSelectWeapon();

    /// <summary>Tells all pages that the purchase is on its way, or done.</summary>
    void cbBuySkin() => Zolt.SendMonoMessage(Messages.WeaponsChanged);

    // ---- the chosen one ----

    void Show(GameParamsScript profile, InventoryScript catalogue)
    {
        var (part, installed) = (list.Chosen.Num, Installed(profile));
        list.Mark(entry => entry.Num == installed);
        room.ChangeUpgrade(selectedSlot, part);
        var record = catalogue.weaponSkins.ElementAtOrDefault(part);
        title.Text = record is null ? Localize.is_no_item : catalogue.NameOf(list.Chosen);
        rareLabel.Text = record is null ? "" : Localize.ui_rarelabel[(int)record.rareType];
        rareLabel.Color = catalogue.getRareColor(record?.rareType ?? RareType.standart);
        infoUpgrage.Text = record?.getShopDesc() ?? "";
        ShowButtons(profile, catalogue, PartState.Of(profile, catalogue, weaponId, part), part == installed);
        Compare(profile, part);
    }

    void ShowButtons(GameParamsScript profile, InventoryScript catalogue, PartState state, bool isInstalled)
    {
        var isInCase = state is { IsOwned: false, CanBuy: false } && CaseBox.Find(catalogue, list.Chosen, profile.HasForGood) != FastInventar.NONE;
        findBtn.ActiveSelf = isInCase;
        buyBtn.Object.ActiveSelf = state.CanBuy;
        buyBtn.value = state.Price;
        useButton.ActiveSelf = state.IsOwned && !isInstalled;
        rangLock.Text = state.IsLocked ? Localize.Format("ui_needlvlforgun", catalogue.weaponSkins[list.Chosen.Num].addLevel + 1, Purse.Text(state.Price)) : "";
        buttons.Reposition();
    }

    void Compare(GameParamsScript profile, int part)
    {
        float[] Numbers(int tried) => WeaponInfo.ToScreen(profile, WeaponUpgrade.getUpgradeData(weaponId, room.setup, selectedSlot, tried).upgradeValue);
        float[] before = Numbers(Installed(profile)), after = Numbers(part);
        foreach (var (number, bar) in prms.Index())
        {
            bar.Object.ActiveSelf = Zolt.IS is { } catalogue && WeaponInfo.IsShown(catalogue.weaponParams[weaponId], number);
            bar.Show(before[number], after[number], shown => WeaponInfo.PartOfBar(profile, number, shown));
        }
    }

    // ---- buttons ----

    public void onBuyClick()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        var state = PartState.Of(profile, catalogue, weaponId, list.Chosen.Num);
        if (state.CanBuy && Purse.CanPay(profile, state.Price)) profile.BuyWeaponSkin(weaponId, selectedSlot, list.Chosen.Num, Object, nameof(cbBuySkin));
    }

    public void onFindClick() => OpeningDialog.ShowDialog(list.Chosen);

    public void onUseClick()
    {
        if (Zolt.GPS is { } profile && Zolt.IS is { } catalogue) profile.UseWeaponUpgrade(weaponId, [.. room.setup], catalogue.Object, nameof(InventoryScript.UseWeaponSkinDone));
    }
}
