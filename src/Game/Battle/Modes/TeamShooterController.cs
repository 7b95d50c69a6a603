using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Red against blue: every victim is a point for his killer's side.</summary>
public class TeamShooterController : TeamControllerBase
{
    const int PointsToWin = 250;

    public override void BeginGame() => EnterGame(DetectTeam());

    public override void TeamKillOther(int team, int score) => battle.NO.ChangeTeamScore(score, team);

    protected override void Play()
    {
        if (IsOver()) EndByScore();
    }

    /// <summary>Closes the room once the sides have got to know each other.</summary>
    public override void Lead()
    {
        if (MayForfeit) RoomDoor.Close();
    }

    bool MayForfeit =>
        Zolt.OH is not { tempMap.privateRoom: true } && IsUnderWay;

    bool IsOver()
    {
        if (Time.Real > battle.gameEndTime || battle.teamScore[Red] >= PointsToWin || battle.teamScore[Blue] >= PointsToWin) return true;
        return MayForfeit && (ForfeitsBy(Red) || ForfeitsBy(Blue));
    }
}
