using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The scores of the teams, the player's own marked and on the left.</summary>
public class HUDTeams : Component
{
    readonly Shown<int>[] shown = new Shown<int>[4];

    /// <summary>By team.</summary>
    public required HUDTeamScore[] teams;

    /// <summary>The distance from the clock in the middle to the cells at its sides.</summary>
    public required float distance;

    /// <param name="team">the player's own; -1 for none</param>
    public void UpdateTeam(int team)
    {
        foreach (var (number, cell) in teams.Index())
        {
            cell.Object.ActiveSelf = true;
            cell.bg.Alpha = number == team ? 1 : 0;
            var isLeft = team < 0 ? number == 0 : number == team;
            cell.Transform.LocalPosition = new Vector3(isLeft ? -distance : distance, 0, 0);
        }
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle) return;
        for (var team = 0; team < teams.Length; team++)
            if (shown[team].Changes(battle.teamScore[team])) teams[team].value = battle.teamScore[team];
    }
}
