namespace Vantor.Game;

/// <summary>What the player can do about a skin or a piece of clothing now.</summary>
/// <param name="IsLocked">It is for sale, but above his level.</param>
public readonly record struct LookState(bool IsOwned, bool CanBuy, bool IsLocked, int Price)
{
    public static LookState Of(GameParamsScript profile, InventoryScript catalogue, FastInventar entry)
    {
        if (entry.Num < 0) return new(true, false, false, 0);            // nothing at all
        var isDress = entry.Type == InventarType.dress;
        var (isHidden, level, price) = isDress
            ? (catalogue.dressItems[entry.Num].hidden, catalogue.dressItems[entry.Num].needLevel, profile.clothesPrice[entry.Num])
            : (catalogue.skins[entry.Num].hidden, 0, profile.skinPrice[entry.Num]);
        var isOwned = profile.HasForGood(entry);
        var isForSale = !isOwned && !isHidden && price > 0;
        var isLocked = isForSale && profile.playerLevel < level;
        return new(isOwned, isForSale && !isLocked, isLocked, price);
    }
}
