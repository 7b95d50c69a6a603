using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's money, and leads to some more.</summary>
public sealed class MoneyCounter : Component
{
    public required Label label;

    public void onVideoAd()
    {
        if (XADS.IsReady(XADS.Rewarded)) TeskUI.FindAndOpenDialog(VideoGoldDialog.ObjectName);
    }

    protected override void OnEnable() => MoneyUpdate();

    void MoneyUpdate() => label.Text = Zolt.GPS is { } profile ? Purse.Text(profile.playerMoney) : "";
}
