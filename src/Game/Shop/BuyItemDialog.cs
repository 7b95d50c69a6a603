using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks how many pieces of an item are wanted, and buys them.</summary>
public sealed class BuyItemDialog : Component
{
    public const string ObjectName = "dialog_buy_item";

    const int MostOnSlider = 100;

    int itemId;
    bool _changing;

    public required Label title;
    public required EntryPicture tx;
    public required TextInput cnt;
    public required Slider slider;
    public required PriceButton btn;

    public int itemCount { get; private set; } = 1;

    int Price => Zolt.GPS?.PriceOf(new(InventarType.items, itemId)) ?? 0;

    protected override void OnCreate()
    {
        slider.Changed.Add(this, nameof(onSlider));
        cnt.Changed.Add(this, nameof(onEditCount));
    }

    public void Open(int item)
    {
        itemId = item;
        title.Text = Localize.gameItemsNames[item];
        tx.Show(new FastInventar(InventarType.items, item));
        SetCount(1);
    }

    /// <summary>Shows the price again: an offer may have ended.</summary>
    [Hears(Messages.ItemsChanged)] void ItemsCubesUpdate() => SetCount(itemCount, isTyped: true);

    void SetCount(int count, bool isTyped = false)
    {
        if (_changing) return;
        _changing = true;
        itemCount = Math.Clamp(count, 1, PurchaseReply.MostPieces);
        if (!isTyped) cnt.Value = $"{itemCount}";
        slider.Value = (itemCount - 1f) / (MostOnSlider - 1);
        btn.value = (int)Math.Min((long)itemCount * Price, int.MaxValue);
        _changing = false;
    }

    void onSlider() => SetCount((int)MathF.Round(slider.Value * (MostOnSlider - 1)) + 1);

    /// <summary>
    /// Takes a number that is being typed. It stays as it is, since the player may not be done; only one beyond the most is corrected at
    /// once.
    /// </summary>
    void onEditCount()
    {
        var typed = TryConvert.ToLong(cnt.Value);
        SetCount((int)Math.Min(typed, PurchaseReply.MostPieces), isTyped: typed <= PurchaseReply.MostPieces);
    }

    public void onInc() => SetCount(itemCount + 1);
    public void onDec() => SetCount(itemCount - 1);

    public void onBuy()
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue || !Purse.CanPay(profile, (long)itemCount * Price)) return;
        profile.BuyItem(itemId, itemCount, catalogue.Object, nameof(InventoryScript.BuyItemDone));
        Zolt.SN?.PostItemOnWall(itemId);
        Object.ActiveSelf = false;
    }
}
