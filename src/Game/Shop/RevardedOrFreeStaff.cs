using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A gift for each day in the shop, and more for who reads a piece of advice.</summary>
public sealed class RevardedOrFreeStaff : Component
{
    const string STEPKEY = "rof.step", DAYKEY = "rof.day", Mark = "epicshop_menu/free";

    int _step;

    public required EntryPicture icoTx;
    public required Label nameLabel, countLabel, comeBackLaterLabel;
    public required SceneObject takeFreeButton, takeVideoButton;

    /// <summary>A gift waits for the player.</summary>
    public static bool hasFree => DataUtils.UnixTimeStampToDateTime(TryConvert.ToDouble(Prefs.Text(DAYKEY))).Date < Time.Local.Date;

    public static void ShowMark() => HotMarker.ToggleMark(Mark, hasFree);

    protected override void OnCreate()
    {
        takeFreeButton.Get<Button>()?.Clicked.Add(this, nameof(onFreeClick));
        takeVideoButton.Get<Button>()?.Clicked.Add(this, nameof(onVideoClick));
    }

    protected override void OnEnable()
    {
        _step = Prefs.Int(STEPKEY);
        Show();
    }

    void OnLocalize() => Show();

    static FastInventarCnt? Gift(int step) => Zolt.GPS?.rewardConfig.free is { Count: > 0 } gifts ? gifts[step % gifts.Count] : null;

    void Show()
    {
        ShowMark();
        if (Gift(_step) is not { } gift) return;
        icoTx.Show(gift.fi);
        nameLabel.Text = Zolt.IS?.NameOf(gift.fi) ?? "";
        countLabel.Text = $"x{gift.cnt}";
        var isReady = XADS.IsReady(XADS.Rewarded);
        takeFreeButton.ActiveSelf = hasFree;
        takeVideoButton.ActiveSelf = !hasFree && isReady;
        comeBackLaterLabel.Object.ActiveSelf = !hasFree && !isReady;
    }

    public void onFreeClick() => Take(isFirst: true);

    public void onVideoClick() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished) Take(isFirst: false);
    }, "Money or key");

    /// <summary>The next one is offered when the server has given this one.</summary>
    void Take(bool isFirst)
    {
        if (Zolt.GPS is not { } profile || Gift(_step) is not { } gift) return;
        var taken = _step;
        profile.giveFree(taken, gift, () =>
        {
            Prefs.Set(STEPKEY, taken + 1);
            if (isFirst) Prefs.Set(DAYKEY, TryConvert.ToString(ServerScript.UnixTime()));
            if (!this.IsAlive) return;
            _step = taken + 1;
            Show();
            RewardedBoxesDialog.ShowGiftStatic(gift.fi, gift.cnt);
        });
    }
}
