using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_offer_1": what costs less for a while, and the way to it.</summary>
public sealed class OfferDialogDiscount : Component
{
    public const string ObjectName = "dialog_offer_1";

    /// <summary>The first weapon of the offer, if there is one.</summary>
    FastInventar weapon = FastInventar.NONE;

    public required Grid cont;
    public required Countdown timer;

    /// <summary>With an <see cref="ItemDescIcon"/>.</summary>
    public required Template itemPrefab;

    public void Open(OfferDiscount offer)
    {
        if (Zolt.GPS is not { } profile) return;
        FastInventar[] goods = [.. offer.list.Select(item => new FastInventar(item.type, item.id))];
        weapon = goods.FirstOrDefault(entry => entry.Type == InventarType.weapons, FastInventar.NONE);
        timer.end = DataUtils.DateTimeToUnixTimestamp(offer.expire);
        ZGUITools.removeAllChildren(cont.Object, destroy: true);
        foreach (var entry in goods)
        {
            var icon = itemPrefab.Spawn(parent: cont.Object).Part<ItemDescIcon>();
            (icon.dontSkin, icon.fi, icon.countText) = (true, entry, $"{Purse.Text(profile.PriceOf(entry))}  -{MathF.Round(100 * (1 - OfferBox.FactorOf(entry)))} %");
        }
        cont.Reposition();
    }

    public void OnButton()
    {
        Object.ActiveSelf = false;
        if (weapon == FastInventar.NONE) TeskMenu.OpenTab(Items3DMenu.PageName);
        else TeskMenu.OpenTab<WeaponsMenu>(WeaponsMenu.PageName)?.list.Choose(weapon);
    }
}
