using Vantor.Engine;

namespace Vantor.Game;

/// <summary>"popup_revive": a mission seems lost, and goes on if the player reads a card to its end.</summary>
public sealed class ReviveMenu : Component
{
    public const string ObjectName = "popup_revive";

    public void onPlay() => XADS.Show(XADS.Rewarded, result =>
    {
        if (!this.IsAlive) return;
        if (result != XADS.ShowResult.Finished)
        {
            onClose();
            return;
        }
        Object.ActiveSelf = false;
        Zolt.BattleTo("go on with")?.Revive();
    }, "ReviveMenu");

    public void onClose()
    {
        Object.ActiveSelf = false;
        Zolt.BattleTo("leave")?.EndGame(EndGameType.exit);
    }
}
