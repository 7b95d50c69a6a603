using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>What is thrown, laid out and used in battles: bought by the piece or rented, and put into the quick slots.</summary>
public sealed class Items3DMenu : Component
{
    public const string PageName = "items_menu";

    const int SlotOfItsKind = -1;

    /// <summary>Pages of the catalogue, and one of this screen's own.</summary>
    public const int Throwing = 0, Health = 1, Traps = 4, Special = -1;

    int _fastInvSlot = SlotOfItsKind;
    SlotKind? _currentSlotKind;

    public required CellList list;
    public required WeaponsRoom room;
    public required Grid grid;

    /// <summary>The tabs, and by the same number the page of each.</summary>
    public required Toggle[] filters;
    public required int[] pages;

    public required Label heading, itemname, amount, description, rangLock;
    public required SceneObject findBtn, useBtn, unlock, rent;
    public required PriceButton buyBtn;
    public required Grid buttons;

    protected override void OnCreate()
    {
        foreach (var filter in filters) filter.Changed.Add(this, nameof(onFilter));
        list.Changed.Add(this, nameof(onItemSelect));
    }

    protected override void OnEnable()
    {
        foreach (var bundle in (string[])["Assets2", "Assets3"]) Zolt.SS?.require(bundle);
        ShowTabs();
    }

    protected override void OnDisable() => (_fastInvSlot, _currentSlotKind) = (SlotOfItsKind, null);

    // ---- the list ----

    /// <summary>Shows only what fits into a quick slot, and puts it there.</summary>
    public void HideButtons(SlotKind _slotkind, int _index)
    {
        (_currentSlotKind, _fastInvSlot) = (_slotkind, _index);
        ShowTabs();
    }

    void ShowTabs()
    {
        foreach (var (filter, page) in filters.Zip(pages)) filter.Object.ActiveSelf = Fits(page) && On(page).Any();
        grid.Reposition();
        var wanted = Math.Max(0, Array.IndexOf(pages, PageOfSlot));
        var first = filters[wanted].Object.ActiveSelf ? filters[wanted] : Array.Find(filters, filter => filter.Object.ActiveSelf);
        if (first is null || first.Value) SelectItems();
        else first.Value = true;
    }

    bool Fits(int page) => _currentSlotKind switch
    {
        SlotKind.EXPLOSIVE => page is Throwing or Traps,
        SlotKind.ITEM => page == Health,
        SlotKind.ANY => page != Special,
        SlotKind.SPEC => page == Special,
        _ => true,
    };

    /// <summary>The page of the shop that has the item in the slot that is being filled.</summary>
    int PageOfSlot => _fastInvSlot != SlotOfItsKind && Zolt.GPS?.fastInventar[_fastInvSlot] is { Type: InventarType.items } item
        ? Zolt.IS?.itemDesc[item.Num].page ?? Throwing
        : Throwing;

    void onFilter()
    {
        if (Toggle.Current is { Value: true }) SelectItems();
    }

    void SelectItems()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        var page = pages[Math.Max(0, Array.FindIndex(filters, filter => filter.Value))];
        heading.Text = Localize.T(page == Special ? "ui_items_special" : $"ItemsTypes[{page}]");
        list.Fill(On(page), _fastInvSlot == SlotOfItsKind ? FastInventar.NONE : profile.fastInventar[_fastInvSlot]);
        Show(profile, catalogue);
    }

    /// <summary>What the player has or can buy.</summary>
    static IEnumerable<FastInventar> On(int page)
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return [];
        var things = page == Special
            ? catalogue.specItemDesc.Index().Select(item => new FastInventar(InventarType.spec, item.Index))
            : catalogue.itemDesc.Where(item => item.page == page && item is not BoostDescObj).OrderBy(item => item.order)
                .Select(item => new FastInventar(InventarType.items, item.id));
        return things.Where(thing => ItemState.Of(profile, catalogue, thing) is { IsHeld: true } or { CanBuy: true } or { IsLocked: true });
    }

    /// <summary>The slot for an item: the one that is being filled, or else one where there is room.</summary>
    int SlotFor(GameParamsScript profile, FastInventar item)
    {
        if (_fastInvSlot != SlotOfItsKind) return _fastInvSlot;
        return profile.FreeSlotFor(item) ?? GameParamsScript.SlotsFor(item)[0];
    }

    // ---- the chosen one ----

    void onItemSelect()
    {
        if (Zolt.GPS is { } profile && Zolt.IS is { } catalogue) Show(profile, catalogue);
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => onItemSelect();
    [Hears(Messages.ItemsChanged)] void ItemsCubesUpdate() => onItemSelect();
    [Hears(Messages.Unlocked)] void UnlockEvent() => onItemSelect();

    bool IsCurrent(GameParamsScript profile, FastInventar item) =>
        _fastInvSlot == SlotOfItsKind ? profile.fastInventar.Contains(item) : profile.fastInventar[_fastInvSlot] == item;

    void Show(GameParamsScript profile, InventoryScript catalogue)
    {
        list.Mark(item => IsCurrent(profile, item));
        buttons.Object.ActiveSelf = list.selected is not null;
        if (list.selected is null) return;
        var item = list.Chosen;
        var state = ItemState.Of(profile, catalogue, item);
        var isSpecial = item.Type == InventarType.spec;
        room.onSelectItem(item);
        itemname.Text = catalogue.NameOf(item);
        description.Text = Localize.T($"{(isSpecial ? "specItemsDesc" : "gameItemsDesc")}[{item.Num}]");
        amount.Text = !state.IsHeld ? "" : isSpecial ? VIPMenu.ExpriteTime(profile.inventarSpecItems[item.Num]) : Localize.Format("ui_you_have", profile.inventarItems[item.Num]);
        rangLock.Text = state.IsLocked ? Localize.Format("ui_needlvlforgun", catalogue.needLevel(item), Purse.Text(state.Price))
            : isSpecial ? "" : Localize.Format("ui_item_uses", catalogue.itemDesc[item.Num].maxUseCnt[0]);
        var isInCase = state is { IsHeld: false, CanBuy: false } && CaseBox.Find(catalogue, item, profile.HasForGood) != FastInventar.NONE;
        findBtn.ActiveSelf = isInCase;
        unlock.ActiveSelf = state.IsLocked;
        rent.ActiveSelf = isSpecial && state.CanBuy;
        buyBtn.Object.ActiveSelf = !isSpecial && state.CanBuy;
        buyBtn.value = state.Price;
        useBtn.ActiveSelf = state.IsHeld && !IsCurrent(profile, item);
        buttons.Reposition();
    }

    // ---- buttons ----

    public void onBuyClick() => TeskUI.FindAndOpenDialog<BuyItemDialog>(BuyItemDialog.ObjectName)?.Open(list.Chosen.Num);

    public void onRentClick() => TeskUI.FindAndOpenDialog<RentItemDialog>(RentItemDialog.ObjectName)?.Open(list.Chosen.Num);
    public void onUnlockClick() => UnlockDialog.Open(list.Chosen);
    public void onFindClick() => OpeningDialog.ShowDialog(list.Chosen);

    public void onUseClick()
    {
        if (Zolt.GPS is { } profile && Zolt.IS is { } catalogue && ItemState.Of(profile, catalogue, list.Chosen).IsHeld) profile.Equip(SlotFor(profile, list.Chosen), list.Chosen);
    }
}
