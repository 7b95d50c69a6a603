using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_revarded": the box with a rented weapon, and how to get one: each piece of advice brings a gift, five in a day.</summary>
public sealed class RewardedBoxesDialog : BoxesDialog
{
    public new const string ObjectName = "dialog_revarded";

    const string STEPKEY = AccountPrefs.Advice + "turn_1", DAYKEY = AccountPrefs.Advice + "unxitime_1";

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
        var now = Zolt.SS?.GetUTC() ?? 0;
        var begun = TryConvert.ToDouble(Prefs.Text(DAYKEY));
        if (begun + DataUtils.SecondsOfDay < now)
        {
            begun = now;
            Prefs.Set(DAYKEY, TryConvert.ToString(begun));
            Prefs.Set(STEPKEY, 0);
        }
        _bonusStep = Prefs.Int(STEPKEY);
        var isHeld = profile.inventarItems[opened.id] > 0;
        rewardButton.ActiveSelf = !isHeld && _bonusStep < VideoLadder.Steps && XADS.IsReady(XADS.Rewarded);
        resetLabel.end = begun + DataUtils.SecondsOfDay;
        resetLabel.Object.ActiveSelf = !isHeld && _bonusStep >= VideoLadder.Steps;
        videoCountLabel.Text = Localize.Format("ui_watchvideocount", _bonusStep);
    }

    public void onRewardedButton() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished) VideoLadder.Take(_bonusStep, Note);
    }, "Free Box");

    void Note(int next, FastInventarCnt? gift)
    {
        Prefs.Set(STEPKEY, next);
        if (!this.IsAlive) return;
        Zolt.SendMonoMessage(Messages.ItemsChanged);
        if (gift is { } given && given.fi.Num != opened?.id) ShowGiftStatic(given.fi, given.cnt);
    }

    /// <summary>Shows what was given: a case is opened, anything else is seen.</summary>
    public static void ShowGiftStatic(FastInventar fi, int cnt)
    {
        if (fi.Type == InventarType.items && Zolt.IS?.itemDesc.ElementAtOrDefault(fi.Num) is CaseDescObj) ShowDialog(fi);
        else if (TeskUI.FindAndOpenDialog<CaseGiftDialog>(CaseGiftDialog.ObjectName) is { } dialog)
        {
            (dialog.fi, dialog.giveCnt) = (fi, cnt);
            dialog.Open(false);
        }
    }
}
