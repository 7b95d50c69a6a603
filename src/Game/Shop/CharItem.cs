using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A skin or a piece of clothing in a list; number -1 stands for none.</summary>
public sealed class CharItem : UIInventoryItem
{
    protected override Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        var state = LookState.Of(profile, catalogue, fi);
        return new Offer(false, state.IsOwned, !state.IsLocked, state.Price, state.CanBuy);
    }

    protected override void SpecificInvalidate()
    {
        tx.Object.ActiveSelf = fi.Num >= 0;
        if (fi.Num < 0) title.Text = Localize.is_no_item;
    }

    [Hears(Messages.CharacterChanged)] void UpdateChar() => Invalidate();
}
