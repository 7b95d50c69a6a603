using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"dialog_offer_3": for a while battles pay double.</summary>
public sealed class OfferDialogX2 : Component
{
    public const string ObjectName = "dialog_offer_3";

    public required Countdown timer;

    public void Open(Offer offer) => timer.end = DataUtils.DateTimeToUnixTimestamp(offer.expire);
}
