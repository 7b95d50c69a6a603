using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"mission_end": what winning a mission has paid. It is the player's already.</summary>
public sealed class EndMissionDialog : Component
{
    public const string ObjectName = "mission_end";

    int _missionId;

    public required Label title;
    public required RewardRow rewards;

    /// <summary>What the fight itself has brought: money for monsters, a new level.</summary>
    public required Label gains;

    /// <summary>Tells his friends; only where they have a wall for that.</summary>
    public required SceneObject post;

    public required Grid buttons;

    /// <summary>Out of a mission: a win is told to the server first.</summary>
    public static void Leave(EndGameStats stats)
    {
        if (stats.endGameType != EndGameType.win || Zolt.OH?.tempMap is not { missionId: > 0 and var mission })
        {
            Zolt.BattleTo("leave")?.ExitGame();
            return;
        }
        var money = Zolt.GPS?.playerMoney;
        MissionBox.End(mission, stats, answer =>
        {
            if (Zolt.GPS?.playerMoney > money && TeskUI.FindAndOpenDialog<EndMissionDialog>(ObjectName) is { } dialog) dialog.Show(mission, Json.Int(answer?["firsttime"]) == 1, stats);
            else Zolt.BattleTo("leave")?.ExitGame();
        });
    }

    void Show(int mission, bool isFirstWin, EndGameStats stats)
    {
        _missionId = mission;
        var won = MissionBox.FindMissionById(mission);
        title.Text = Localize.T(won.title ?? "");
        rewards.Show(isFirstWin ? won.firstRewards : won.rewards);
        gains.Text = string.Join('\n', Gains(stats));
        post.ActiveSelf = Zolt.SN is { platform: platformType.web };
        buttons.Reposition();
    }

    static IEnumerable<string> Gains(EndGameStats stats)
    {
        if (stats.deltaMoney > 0) yield return Localize.Format("ui_mission_fight", stats.deltaMoney);
        if (stats.newLevel > stats.playerLevel) yield return ExperienceCount.RiseTo(stats.newLevel);
    }

    public void postAndExit()
    {
        Zolt.SN?.PostMissionOnWall(_missionId);
        exitDialog();
    }

    public void exitDialog() => Zolt.BattleTo("leave")?.ExitGame();
}
