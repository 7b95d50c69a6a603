using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A weapon in the arsenal's list.</summary>
public sealed class WeaponItem : UIInventoryItem
{
    protected override Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        var state = WeaponState.Of(profile, catalogue, fi.Num);
        return new Offer(false, state.IsHeld, !state.IsLocked, profile.PriceOf(fi), state.CanBuy);
    }

    /// <summary>A rented one says for how long.</summary>
    protected override void SpecificInvalidate()
    {
        if (Zolt.GPS is { } profile && Zolt.IS is { } catalogue && WeaponState.Of(profile, catalogue, fi.Num).IsRented)
            cnt.Text = string.Format(Localize.is_days_left, (int)MathF.Ceiling((profile.inventarWeaponsExpireTime[fi.Num] - Time.Now) / DataUtils.SecondsOfDay));
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => Invalidate();
}
