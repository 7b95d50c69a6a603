using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_video": five gifts a day, each for a piece of advice. It is offered after battles.</summary>
public sealed class RevarderVideoDialog : Component
{
    public const string ObjectName = "dialog_video";

    const string STEPKEY = AccountPrefs.Advice + "turn", DAYKEY = AccountPrefs.Advice + "dayA";

    public required SceneObject take;
    public required ProgressBar progress;
    public required UICheckItem[] turns;

    /// <summary>By the server's clock.</summary>
    static string Today => DataUtils.UnixTimeStampToUTC(Zolt.SS?.GetUTC() ?? 0).ToString("d");

    /// <summary>How many he has had today.</summary>
    static int Step => Prefs.Text(DAYKEY) == Today ? Prefs.Int(STEPKEY) : 0;

    /// <summary>A gift is left for today.</summary>
    public static bool IsDue => Step < VideoLadder.Steps && XADS.IsReady(XADS.Rewarded);

    protected override void OnEnable()
    {
        Zolt.SS?.require("Assets2");
        Show();
    }

    [Hears(Messages.BundleLoaded)]
    void Show()
    {
        take.ActiveSelf = IsDue;
        progress.Value = (float)Step / turns.Length;
        var gifts = Zolt.GPS?.rewardConfig.fis ?? [];
        foreach (var (number, turn) in turns.Index())
        {
            if (number >= gifts.Count) continue;
            turn.check?.Object.ActiveSelf = number < Step;
            turn.item?.Object.Get<EntryPicture>()?.Show(gifts[number].fi);
            turn.label?.Text = gifts[number].fi.Type == InventarType.weapons ? "" : $"x{gifts[number].cnt}";
        }
    }

    public void onVideoClick() => XADS.Show(XADS.Rewarded, result =>
    {
        if (result == XADS.ShowResult.Finished) VideoLadder.Take(Step, Note);
    }, nameof(RevarderVideoDialog));

    void Note(int next, FastInventarCnt? gift)
    {
        Prefs.Set(STEPKEY, next);
        Prefs.Set(DAYKEY, Today);
        if (!this.IsAlive) return;
        Show();
        if (gift is { } given) RewardedBoxesDialog.ShowGiftStatic(given.fi, given.cnt);
    }
}
