namespace Vantor.Game;

/// <summary>A weapon in the arsenal's list.</summary>
public sealed class WeaponItem : UIInventoryItem
{
    protected override Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        var state = WeaponState.Of(profile, catalogue, fi.Num);
        return new Offer(false, state.IsHeld, !state.IsLocked, profile.PriceOf(fi), state.CanBuy);
    }

    void WeaponsUpdate() => Invalidate();
}
