using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A cell of the shop or of the player's belongings: one entry with its price, its lock and its marks.</summary>
public class UIInventoryItem : Component
{
    bool _value, _current;

    /// <summary>How an entry stands in the shop.</summary>
    /// <param name="CanBuy">the player's level is high enough</param>
    /// <param name="IsForSale">it has a price, and isn't owned already where once is enough</param>
    protected readonly record struct Offer(bool IsCase, bool IsOwned, bool CanBuy, int Price, bool IsForSale);

    public required EntryPicture tx;
    public required Label title, cnt;

    /// <summary>Shown while chosen, and while it is the one in use.</summary>
    public SceneObject? checkmark, currentmark;

    /// <summary>Shown while the player's level is too low, with the level that it takes, and on what only cases give.</summary>
    public SceneObject? rangLock;
    public Label? lockLevel;

    public Label? damage;

    /// <summary>The price, where <see cref="cnt"/> says how many the player has.</summary>
    public Label? cost;

    public Sprite? rareSprite;
    public BasePriceButton? btn;

    /// <summary>Takes the place of <see cref="btn"/>.</summary>
    public KeyButton? keyBtn;

    /// <summary>Opens a case that the player has.</summary>
    public Button? openBtn;

    /// <summary>The entry that the cell shows from the next <see cref="Invalidate"/> on.</summary>
    public FastInventar fi { get; set; } = FastInventar.NONE;

    public int itemId { get => fi.Num; set => fi = new FastInventar(InventarType.items, value); }

    public bool value
    {
        get => _value;
        set
        {
            _value = value;
            checkmark?.ActiveSelf = value;
        }
    }

    public bool current
    {
        get => _current;
        set
        {
            _current = value;
            currentmark?.ActiveSelf = value;
            Invalidate();
        }
    }

    protected override void OnCreate()
    {
        (value, current) = (_value, _current);
        if (keyBtn is null) return;
        btn?.Object.ActiveSelf = false;
        btn = keyBtn;
    }

    protected override void OnEnable() => Invalidate();

    protected override void OnUpdate()
    {
        if (fi.Type != InventarType.items || Zolt.GPS is not { } profile) return;
        var count = Count(profile.inventarItems[fi.Num]);
        if (cnt.Text != count) cnt.Text = count;
    }

    /// <summary>Shows everything anew.</summary>
    [Hears(Messages.ItemsChanged, Messages.Unlocked)]
    public void Invalidate()
    {
        if (fi.Type == InventarType.none || Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        tx.Show(fi);
        title.Text = catalogue.NameOf(fi);
        rareSprite?.Color = catalogue.getRareColor(catalogue.RarityOf(fi));
        var offer = OfferOf(profile, catalogue);
        ShowNumbers(profile, catalogue, offer);
        ShowButtons(offer);
        var isOnlyFound = offer is { IsOwned: false, IsForSale: false, CanBuy: true };
        rangLock?.ActiveSelf = !current && (isOnlyFound || !offer.CanBuy);          // the mark of what is in use stands at the same place
        lockLevel?.Text = isOnlyFound ? Localize.T("ui_from_cases") : offer.CanBuy ? "" : Localize.Format("ui_level_short", catalogue.needLevel(fi));
        SpecificInvalidate();
    }

    protected virtual Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        switch (fi.Type)
        {
            case InventarType.items:
                var item = catalogue.itemDesc[fi.Num];
                var price = profile.PriceOf(fi);
                var (isCase, isOwned) = (item.itemType == ShopItemType.cases, profile.inventarItems[fi.Num] > 0);
                var isForSale = price != 0 && !item.Hidden && !(isCase && isOwned && openBtn is not null);
                return new Offer(isCase, isOwned, catalogue.canBuy(fi), price, isForSale);
            case InventarType.spec:
                var isHeld = Expiry.IsHeld(profile.inventarSpecItems[fi.Num]);
                return new Offer(false, isHeld, catalogue.canBuy(fi), profile.specItemsPrice1[fi.Num, 0], !isHeld);
            default:
                return new Offer(false, false, true, 0, true);
        }
    }

    /// <summary>Writes how many of the entry the player has, or the price of something that he has once or not at all.</summary>
    void ShowNumbers(GameParamsScript profile, InventoryScript catalogue, Offer offer)
    {
        var isItem = fi.Type == InventarType.items;
        cnt.Object.ActiveSelf = fi.Type != InventarType.spec;
        cnt.Text = isItem ? Count(profile.inventarItems[fi.Num]) : btn is null && offer is { IsForSale: true, Price: > 0 } ? Purse.Text(offer.Price) : "";
        cost?.Text = offer is { CanBuy: true, IsForSale: true, Price: > 0 } ? Purse.Text(offer.Price) : "";
        damage?.Text = isItem && catalogue.itemDesc[fi.Num].values is [var first, ..] ? $"{first}" : "";
    }

    static string Count(int count) => count > 0 ? $"x{count}" : "";

    void ShowButtons(Offer offer)
    {
        btn?.Object.ActiveSelf = offer.IsForSale;
        openBtn?.Object.ActiveSelf = offer is { IsCase: true, IsOwned: true, IsForSale: false };
        openBtn?.Clicked.Replace(new Callback(this, nameof(OnBuyClick)));
        if (btn is null) return;
        if (btn is KeyButton) btn.value = (Zolt.IS?.itemDesc.ElementAtOrDefault(fi.Num) as CaseDescObj)?.needKeyCount ?? 0;
        else
        {
            btn.isGold = true;
            btn.fi = fi;
            btn.value = offer.Price;
        }
        btn.Object.Get<Button>()?.Clicked.Replace(new Callback(this, nameof(OnBuyClick)));
    }

    /// <summary>Shows what one kind of cells has besides.</summary>
    protected virtual void SpecificInvalidate() { }

    public virtual void OnBuyClick() { }
}
