using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_vip": what VIP players have, how long the player is still one, and more time to buy.</summary>
public sealed class RentVIPDialog : TariffDialog
{
    public const string ObjectName = "dialog_vip";

    public required Label expireLabel;

    protected override void OnEnable() => Show();

    /// <summary>Tells how long the player is a VIP now; the dialog stays open.</summary>
    [Hears(Messages.VipBought)]
    void Show()
    {
        if (Zolt.GPS is not { } profile) return;
        title.Text = "VIP";
        desc.Text = Localize.vip_info;
        expireLabel.Text = profile.isVIP ? TimeLeft(profile.vipEnd) : "";
        ShowPrices(profile);
    }

    /// <summary>The time that is left, in words. It is exact even beyond a month, since the player wants to know what he paid for.</summary>
    static string TimeLeft(double end)
    {
        const int longest = 100 * 365;
        var days = Math.Ceiling((end - Time.Now) / DataUtils.SecondsOfDay);
        return days is > 1 and < longest ? Localize.is_time_left + string.Format(Localize.is_days_left, days) : VIPMenu.ExpriteTime((float)end);
    }

    /// <summary>A second price stands where there is no first one.</summary>
    protected override int PriceOf(GameParamsScript profile, int tariff) => profile.vipPrice[tariff, 0] is > 0 and var price ? price : profile.vipPrice[tariff, 1];

    protected override void Buy(GameParamsScript profile, SceneObject catalogue, int tariff) => profile.BuyVIP(tariff, catalogue, nameof(InventoryScript.BuyVIPDone));
}
