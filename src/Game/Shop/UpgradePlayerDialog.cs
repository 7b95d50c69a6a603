using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_upgrade": what the next step of an ability costs. Below the level that it needs it costs double.</summary>
public sealed class UpgradePlayerDialog : Component
{
    public const string ObjectName = "dialog_upgrade";

    const int NeededLevel = 0, Price = 1, OtherPrice = 2;

    /// <summary>Buy the step, in time or early.</summary>
    public required PriceButton price, priceUnlock;

    public required Label title, minLevelLabel, maximumLabel;

    int numParam, cost;

    public void Show(int numParam)
    {
        this.numParam = numParam;
        if (Object.ActiveSelf) Draw();
        else Object.ActiveSelf = true;
    }

    protected override void OnEnable() => Draw();

    void Draw()
    {
        if (Zolt.GPS is not { } profile) return;
        var param = UpgradeParamsDialog.LevelOf(profile, numParam);
        var isHighest = param >= UpgradeParamsDialog.Highest;
        var prices = profile.charParamsPrice;
        var needed = (int)prices[numParam, param, NeededLevel];
        var goodLevel = profile.playerLevelIndex >= needed;
        cost = (int)prices[numParam, param, prices[numParam, param, Price] >= 1 ? Price : OtherPrice] * (goodLevel ? 1 : 2);

        title.Text = $"{Localize.T(UpgradeParamsDialog.Names[numParam])} - {Localize.T("needParamsToBuyLevel")} {param + 1}";
        minLevelLabel.Text = Localize.Format("need_level", needed);
        minLevelLabel.Object.ActiveSelf = !isHighest && !goodLevel;
        maximumLabel.Object.ActiveSelf = isHighest;
        Offer(price, !isHighest && goodLevel);
        Offer(priceUnlock, !isHighest && !goodLevel);
    }

    void Offer(PriceButton button, bool isOffered)
    {
        button.Object.ActiveSelf = isOffered;
        button.isGold = true;
        button.value = cost;
        button.Object.Get<Button>()?.Enabled = true;
    }

    /// <summary>Once for each showing. No server sells abilities yet; one that does answers to <see cref="UpgradeParamDone"/>.</summary>
    public void OnUpgradeClick()
    {
        if (Zolt.GPS is not { } profile || !Purse.CanPay(profile, cost)) return;
        foreach (var button in (PriceButton[])[price, priceUnlock]) button.Object.Get<Button>()?.Enabled = false;
    }

    public void UpgradeParamDone(string answer)
    {
        Zolt.IS?.Object.Send(nameof(UpgradeParamDone), answer);
        Object.ActiveSelf = false;
    }
}
