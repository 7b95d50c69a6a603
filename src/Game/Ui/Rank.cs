using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's level and league; its tooltip tells what is missing to the next level.</summary>
public class Rank : Component
{
    public required Label label;
    public Picture? tx;
    public ProgressBar? progress;
    public Label? progressLabel;

    void OnTooltip(bool show)
    {
        if (!show || Zolt.GPS is not { } profile)
        {
            Tooltip.Hide();
            return;
        }
        var (level, gained) = (profile.playerLevelIndex, profile.playerExp);
        var missing = ObjectsHolderScript.GetExpToLevelUp(level, gained) - ObjectsHolderScript.GetExpFromLevelUp(level, gained);
        Tooltip.Show($"{label.Text}\n  ({missing} {Localize.xp_next})");
    }
}
