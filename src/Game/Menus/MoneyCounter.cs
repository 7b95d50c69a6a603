using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the player's money, and leads to some more.</summary>
public sealed class MoneyCounter : Component
{
    bool isNew;

    public required Label label;

    public void onVideoAd()
    {
        if (XADS.IsReady(XADS.Rewarded)) TeskUI.FindAndOpenDialog(VideoGoldDialog.ObjectName);
    }

    protected override void OnEnable() => Show();

    [Hears(Messages.MoneyChanged)] void MoneyUpdate() => isNew = true;

    /// <summary>Keeps the old sum while a box's cards lie face down: the new one would tell what is on them.</summary>
    protected override void OnUpdate()
    {
        if (isNew && ModalPanel.currentDialog?.Object.Get<OpenBoxesDialog>() is not { done.ActiveSelf: false }) Show();
    }

    void Show()
    {
        isNew = false;
        label.Text = Zolt.GPS is { } profile ? Purse.Text(profile.playerMoney) : "";
    }
}
