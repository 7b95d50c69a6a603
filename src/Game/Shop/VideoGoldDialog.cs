using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"dialog_video_gold": what a piece of advice brings, a little money at least.</summary>
public sealed class VideoGoldDialog : Component
{
    public const string ObjectName = "dialog_video_gold";
    public const int gold = 5;

    /// <summary>To the other gifts.</summary>
    public void onMore(string dialog)
    {
        Object.ActiveSelf = false;
        TeskUI.FindAndOpenDialog(dialog);
    }

    public void onBank()
    {
        Object.ActiveSelf = false;
        XADS.Show(XADS.Rewarded, static result =>
        {
            if (result == XADS.ShowResult.Finished)
                Zolt.GPS?.giveGold((int)GiveGoldEnum.rewardedVideo, gold, static () => RewardedBoxesDialog.ShowGiftStatic(new(InventarType.money, 0), gold));
        }, nameof(VideoGoldDialog));
    }
}
