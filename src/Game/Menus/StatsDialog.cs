using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's battles in short, as far as this machine knows them.</summary>
public sealed class StatsDialog : Component
{
    public const string ObjectName = "dialog_stats";

    public required Label name, lvl, kills, dead, prc;

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile) return;
        name.Text = profile.playerName;
        lvl.Text = $"{profile.playerLevel}";
        kills.Text = $"{profile.playerFrags}";
        dead.Text = $"{profile.playerDead}";
        prc.Text = $"{(profile.playerDead > 0 ? (float)profile.playerFrags / profile.playerDead : 0):0.00}";
    }
}
