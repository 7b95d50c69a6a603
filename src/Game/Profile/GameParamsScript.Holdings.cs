namespace Vantor.Game;

// What the player has and what things cost him, asked by entries of the catalogue.
partial class GameParamsScript
{
    int offersBefore;                    // that held in the last frame

    /// <summary>The present price of a weapon or of one piece of an item, with its offer. The server asks the same.</summary>
    public int PriceOf(FastInventar fi)
    {
        var price = fi.Type == InventarType.weapons ? weaponsPrice1.ElementAtOrDefault(fi.Num) : inventarItemPrice1.ElementAtOrDefault(fi.Num).price;
        return OfferDiscount.Cut(price, OfferBox.FactorOf(fi));
    }

    /// <summary>As an offer ends, open pages show what things cost from now on.</summary>
    protected override void OnUpdate()
    {
        var offers = OfferBox.Running;
        if (offers < offersBefore)
        {
            Zolt.SendMonoMessage(Messages.WeaponsChanged);
            Zolt.SendMonoMessage(Messages.ItemsChanged);
        }
        offersBefore = offers;
    }

    /// <summary>The player has the entry for good: no case gives it to him again, and it is not sold twice.</summary>
    public bool HasForGood(FastInventar fi) => fi.Type switch
    {
        InventarType.items => inventarItems.ElementAtOrDefault(fi.Num) > 0,
        InventarType.weapons => Expiry.IsForGood(inventarWeaponsExpireTime.ElementAtOrDefault(fi.Num)),
        InventarType.spec => Expiry.IsForGood(inventarSpecItems.ElementAtOrDefault(fi.Num)),
        InventarType.weaponSkin => weaponsSkin[fi.Num] > 0,
        InventarType.skin => Zolt.IS?.skins.ElementAtOrDefault(fi.Num)?.hasItem == true,
        InventarType.dress => playerIsClothes.ElementAtOrDefault(fi.Num) > 0,
        _ => false,
    };
}
