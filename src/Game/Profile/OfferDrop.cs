namespace Vantor.Game;

/// <summary>Battles pay double.</summary>
public sealed class OfferDrop : Offer
{
    public override void parse(string parameters) => OfferBox.special["drop"] = 2;
}
