using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A gift for each day in the shop, and more for reading a card of advice.</summary>
public sealed class RevardedOrFreeStaff : Component
{
    const string STEPKEY = AccountPrefs.FreeGifts + "step", DAYKEY = AccountPrefs.FreeGifts + "day", Mark = "epicshop_menu/free";

    int _step;

    public required EntryPicture icoTx;
    public required Label nameLabel, countLabel, comeBackLaterLabel;
    public required SceneObject takeFreeButton, takeVideoButton;

    /// <summary>A gift waits for the player.</summary>
    public static bool hasFree => Zolt.SS is { } server && Day(TryConvert.ToDouble(Prefs.Text(DAYKEY))) < Day(server.GetUTC());

    /// <summary>The server's: that is when it gives the next one, whatever this machine's clock says.</summary>
    static int Day(double unixSeconds) => (int)(unixSeconds / DataUtils.SecondsOfDay);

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

    static FastInventarCnt? Gift(int step) => Zolt.GPS?.rewardConfig.free is { Count: > 0 } gifts ? gifts[step % gifts.Count] : null;

    [Hears(Messages.LanguageChanged)]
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

    public void onFreeClick()
    {
        if (Button.IsSecondClick || Zolt.GPS is not { } profile || Gift(_step) is not { } gift) return;
        profile.giveFree(_step, gift, () =>
        {
            NoteDay();
            Note(_step + 1, gift);
        }, () =>
        {
            NoteDay();                   // the player has had it on another machine
            profile.printMessage(Localize.T("ui_gift_gone"), Color.White);
            if (this.IsAlive) Show();
        });
    }

    public void onVideoClick() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished) TakeNext(_step, Zolt.GPS?.rewardConfig.free.Count ?? 0);
    }, "Money or key");

    /// <summary>
    /// Asks for the gift of a step, and then of the next ones: the server goes on where the player was on another machine, and that place
    /// is found within one round.
    /// </summary>
    void TakeNext(int step, int tries)
    {
        if (tries > 0 && Zolt.GPS is { } profile && Gift(step) is { } gift)
            profile.giveFree(step, gift, () => Note(step + 1, gift), () => TakeNext(step + 1, tries - 1));
    }

    static void NoteDay() => Prefs.Set(DAYKEY, $"{Zolt.SS?.GetUTC()}");

    /// <summary>Notes the next gift once the server has given this one.</summary>
    void Note(int next, FastInventarCnt gift)
    {
        Prefs.Set(STEPKEY, next);
        if (!this.IsAlive) return;
        _step = next;
        Show();
        RewardedBoxesDialog.ShowGiftStatic(gift.fi, gift.cnt);
    }
}
