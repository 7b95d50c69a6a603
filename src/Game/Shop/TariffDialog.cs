using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Sells something for a time, with a button for each tariff: a day, a week, and the longest.</summary>
public abstract class TariffDialog : Component
{
    public required Label title, desc;
    public required PriceButton[] buttons;
    public required Grid row;

    protected abstract int PriceOf(GameParamsScript profile, int tariff);
    protected abstract void Buy(GameParamsScript profile, SceneObject catalogue, int tariff);

    protected override void OnCreate()
    {
        foreach (var (tariff, button) in buttons.Index()) button.Object.Get<Button>()?.Clicked.Add(this, nameof(onBuyClick), tariff);
    }

    /// <summary>A tariff without a price is no offer.</summary>
    protected void ShowPrices(GameParamsScript profile)
    {
        foreach (var (tariff, button) in buttons.Index())
        {
            var price = PriceOf(profile, tariff);
            button.Object.ActiveSelf = price > 0;
            button.value = price;
        }
        row.Reposition();
    }

    void onBuyClick(int tariff)
    {
        if (Button.IsSecondClick || Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue || !Purse.CanPay(profile, PriceOf(profile, tariff))) return;
        Buy(profile, catalogue.Object, tariff);
    }
}
