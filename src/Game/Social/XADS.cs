using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// What is shown between battles. There is no advertising here: "video" is never ready, and "rewardedVideo" is a card of the game's own
/// that tells something about it.
/// </summary>
public static class XADS
{
    public enum ShowResult { Failed, Skipped, Finished }

    public const string Video = "video", Rewarded = "rewardedVideo";

    static float _nextVideoTime;

    public static bool isInitialized => true;
    public static bool IsReady(string name) => name == Rewarded && TeskUI.HasDialog(AdviceCard.ObjectName);
    public static bool IsTime() => Time.Now > _nextVideoTime;

    public static void PlaySkip(float deltaVideoTime) => Play(Video, deltaVideoTime);

    /// <summary>
    /// Shows something between battles, unless the last time was less than so many seconds ago, or the player has paid with real money.
    /// </summary>
    public static void Play(string name, float deltaVideoTime)
    {
        if (IsTime() && Zolt.GPS is { playerVoices: < 1 }) Show(name, deltaVideoTime, null, "");
    }

    public static void Show(string name, Action<ShowResult>? closed, string placement) =>
        Show(name, Zolt.GPS?.deltaVideoTime ?? 0, closed, placement);

    /// <param name="closed">Never hears of what is not ready.</param>
    /// <param name="placement">What is paid for it, for the statistics.</param>
    public static void Show(string name, float deltaVideoTime, Action<ShowResult>? closed, string placement)
    {
        if (!IsReady(name) || TeskUI.FindAndOpenDialog<AdviceCard>(AdviceCard.ObjectName) is not { } card) return;
        _nextVideoTime = Time.Now + deltaVideoTime;
        card.onClosed = result =>
        {
            if (result == ShowResult.Finished)
                ZoltAnalytics.SendStat("RV_finish", new Dictionary<string, object> { ["Placement"] = placement });
            closed?.Invoke(result);
        };
    }

    public static void ShowWithCb(string name, float deltaVideoTime, Action<bool> closed) =>
        Show(name, deltaVideoTime, result => closed(result == ShowResult.Finished), "");
}
