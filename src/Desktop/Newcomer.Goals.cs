using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Desktop;

// What he has understood of each game type: where its marks send him.
partial class Newcomer
{
    const float Arrived = 0.8f;

    readonly List<Vector3> corners = [];

    /// <summary>None where only foes count.</summary>
    static Vector3? GoalOf(BattleControllerScript battle, PlayerScript own) => battle.gameTypeController switch
    {
        CaptureTheFlagController mode => Flag(mode, own),
        _ => null,
    };

    /// <summary>Theirs, and with it home.</summary>
    static Vector3? Flag(CaptureTheFlagController mode, PlayerScript own) =>
        Array.Find(mode.flags, flag => flag.team == own.team == own.carryingTheFlag) is not { } wanted ? null
        : own.carryingTheFlag ? wanted.flagBase.Transform.Position
        : wanted.flagState.state == FlagState.captured ? null
        : wanted.flag.Transform.Position;

    /// <summary>He sees the way around what stands between.</summary>
    Vector3? WayToGoal(BattleControllerScript battle, PlayerScript own)
    {
        if (GoalOf(battle, own) is not { } goal) return null;
        var here = own.Transform.Position;
        if (!Navigation.Path(here, goal, corners, jumps: false)) return goal;
        foreach (var corner in corners)
            if (Vector3.Distance(corner with { Y = here.Y }, here) > Arrived) return corner;
        return goal;
    }
}
