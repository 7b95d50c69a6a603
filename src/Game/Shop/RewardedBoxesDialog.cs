using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_revarded": the box with a rented weapon, and how to get one: each piece of advice brings a gift, five in a day.</summary>
public sealed class RewardedBoxesDialog : BoxesDialog
{
    public new const string ObjectName = "dialog_revarded";

    const int Steps = 5, Day = 86400, FirstReason = 2;
    const string STEPKEY = "rv.turn_1", DAYKEY = "rv.unxitime_1";

    public required Countdown resetLabel;
    public required Label videoCountLabel;
    public required SceneObject rewardButton;

    int _bonusStep;

    public static void Show()
    {
        if (Zolt.IS?.itemDesc.Find(item => item.caseType == CaseType.weaponRentBox) is CaseDescObj box)
            TeskUI.FindAndOpenDialog<RewardedBoxesDialog>(ObjectName)?.Show(box);
    }

    protected override void ShowButtons(GameParamsScript profile)
    {
        base.ShowButtons(profile);
        if (opened is null) return;
        var now = ServerScript.UnixTime();
        var begun = TryConvert.ToDouble(Prefs.Text(DAYKEY));
        if (begun + Day < now)
        {
            begun = now;
            Prefs.Set(DAYKEY, TryConvert.ToString(begun));
            Prefs.Set(STEPKEY, 0);
        }
        _bonusStep = Prefs.Int(STEPKEY);
        var isHeld = profile.inventarItems[opened.id] > 0;
        rewardButton.ActiveSelf = !isHeld && _bonusStep < Steps && XADS.IsReady(XADS.Rewarded);
        resetLabel.end = begun + Day;
        resetLabel.Object.ActiveSelf = !isHeld && _bonusStep >= Steps;
        videoCountLabel.Text = Localize.Format("ui_watchvideocount", _bonusStep);
    }

    public void onRewardedButton() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished && Zolt.GPS is { } profile && _bonusStep < profile.rewardConfig.fis.Count) Reward(profile, profile.rewardConfig.fis[_bonusStep]);
    }, "Free Box");

    void Reward(GameParamsScript profile, FastInventarCnt gift)
    {
        var reason = _bonusStep + FirstReason;
        Prefs.Set(STEPKEY, _bonusStep + 1);
        if ((InventarType)gift.fi.Type == InventarType.money) profile.giveGold(reason, gift.cnt, () => ShowReward(gift));
        else profile.giveItem(reason, gift.fi, gift.cnt, () => ShowReward(gift));
    }

    void ShowReward(FastInventarCnt gift)
    {
        if (!this.IsAlive) return;
        Zolt.SendMonoMessage(Messages.ItemsChanged);
        if (gift.fi.Num != opened?.id) ShowGiftStatic(gift.fi, gift.cnt);
    }

    /// <summary>Shows what was given: a case is opened, anything else is seen.</summary>
    public static void ShowGiftStatic(FastInventar fi, int cnt)
    {
        if ((InventarType)fi.Type == InventarType.items && Zolt.IS?.itemDesc.ElementAtOrDefault(fi.Num) is CaseDescObj) ShowDialog(fi);
        else if (TeskUI.FindAndOpenDialog<CaseGiftDialog>(CaseGiftDialog.ObjectName) is { } dialog)
        {
            (dialog.fi, dialog.giveCnt) = (fi, cnt);
            dialog.Open(false);
        }
    }
}
