using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"mission_end": what the first win of a mission has paid. It is the player's already.</summary>
public sealed class EndMissionDialog : Component
{
    public const string ObjectName = "mission_end";

    int _missionId;

    public required Label title;
    public required RewardRow rewards;

    /// <summary>Tells his friends; only where they have a wall for that.</summary>
    public required SceneObject post;

    public required Grid buttons;

    /// <summary>Out of a mission: a win is told to the server first.</summary>
    public static void Leave(EndGameStats stats)
    {
        if (stats.endGameType != EndGameType.win || Zolt.OH?.tempMap is not { missionId: > 0 and var mission })
        {
            Zolt.BCS?.ExitGame();
            return;
        }
        MissionBox.End(mission, stats, answer =>
        {
            if (Json.Int(answer?["firsttime"]) == 1 && TeskUI.FindAndOpenDialog<EndMissionDialog>(ObjectName) is { } dialog) dialog.Show(mission);
            else Zolt.BCS?.ExitGame();
        });
    }

    void Show(int mission)
    {
        _missionId = mission;
        var won = MissionBox.FindMissionById(mission);
        title.Text = Localize.T(won.title ?? "");
        rewards.Show(won.firstRewards);
        post.ActiveSelf = Zolt.SN is { platform: platformType.web };
        buttons.Reposition();
    }

    public void postAndExit()
    {
        Zolt.SN?.PostMissionOnWall(_missionId);
        exitDialog();
    }

    public void exitDialog() => Zolt.BCS?.ExitGame();
}
