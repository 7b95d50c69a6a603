using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_offer_1": what costs less for a while, and the way to it.</summary>
public sealed class OfferDialogDiscount : Component
{
    public const string ObjectName = "dialog_offer_1";

    bool isWeapon;

    public required Grid cont;
    public required Countdown timer;

    /// <summary>With an <see cref="ItemDescIcon"/>.</summary>
    public required Template itemPrefab;

    public void Open(OfferDiscount offer)
    {
        if (Zolt.GPS is not { } profile) return;
        isWeapon = offer.list.Any(item => item.type == InventarType.weapons);
        timer.end = DataUtils.DateTimeToUnixTimestamp(offer.expire);
        ZGUITools.removeAllChildren(cont.Object, destroy: true);
        foreach (var item in offer.list)
        {
            var icon = itemPrefab.Spawn(parent: cont.Object).Part<ItemDescIcon>();
            var entry = new FastInventar(item.type, item.id);
            (icon.dontSkin, icon.fi, icon.countText) = (true, entry, Purse.Text(profile.PriceOf(entry)));
        }
        cont.Reposition();
    }

    public void OnButton()
    {
        Object.ActiveSelf = false;
        TeskMenu.OpenTab(isWeapon ? WeaponsMenu.PageName : Items3DMenu.PageName);
    }
}
