namespace Vantor.Game;

/// <summary>What the player can do about a game item or a special item now.</summary>
/// <param name="IsLocked">It is for sale, but above his level.</param>
/// <param name="Price">Of one piece, or of the shortest rental.</param>
public readonly record struct ItemState(bool IsHeld, bool CanBuy, bool IsLocked, int Price)
{
    public static ItemState Of(GameParamsScript profile, InventoryScript catalogue, FastInventar item)
    {
        var isSpecial = item.Type == InventarType.spec;
        var price = isSpecial ? profile.specItemsPrice1[item.Num, 0] : profile.PriceOf(item);
        var isHeld = isSpecial ? Expiry.IsHeld(profile.inventarSpecItems[item.Num]) : profile.inventarItems[item.Num] > 0;
        var isForSale = price > 0 && (isSpecial ? !profile.HasForGood(item) : !catalogue.itemDesc[item.Num].Hidden);
        var isAllowed = catalogue.canBuy(item);
        return new(isHeld, isForSale && isAllowed, isForSale && !isAllowed, price);
    }
}
