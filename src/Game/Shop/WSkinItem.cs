using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A skin or module in the list of a weapon's; number -1 stands for none.</summary>
public sealed class WSkinItem : UIInventoryItem
{
    int weaponId => Object.GetAbove<WSkinsMenu>()?.weaponId ?? 0;

    protected override Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        var state = PartState.Of(profile, catalogue, weaponId, fi.Num);
        return new Offer(false, state.IsOwned, !state.IsLocked, state.Price, state.CanBuy);
    }

    protected override void SpecificInvalidate()
    {
        if (fi.Num >= 0) return;
        title.Text = Localize.is_no_item;
        tx.Show(new FastInventar(InventarType.weapons, weaponId), offset: -1);
    }

    [Hears(Messages.WeaponsChanged)] void WeaponsUpdate() => Invalidate();
}
