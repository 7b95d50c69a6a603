using Vantor.Engine;

namespace Vantor.Game;

/// <summary>An offer that holds now, on the home page; a click tells what it is.</summary>
public sealed class UIOfferItem : Component
{
    Offer? offer;

    public required Countdown timer;

    /// <summary>Shows an offer; without one the badge is hidden.</summary>
    public void Show(Offer? shown)
    {
        offer = shown;
        Object.ActiveSelf = shown is not null;
        if (shown is not null) timer.end = DataUtils.DateTimeToUnixTimestamp(shown.expire);
    }

    protected override void OnUpdate()
    {
        if (timer.SecondsLeft == 0) Show(null);
    }

    public void onOfferClick()
    {
        if (offer is OfferDiscount discount) TeskUI.FindAndOpenDialog<OfferDialogDiscount>(OfferDialogDiscount.ObjectName)?.Open(discount);
        if (offer is OfferDrop drop) TeskUI.FindAndOpenDialog<OfferDialogX2>(OfferDialogX2.ObjectName)?.Open(drop);
    }
}
