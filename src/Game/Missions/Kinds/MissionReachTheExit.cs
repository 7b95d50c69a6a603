using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Find the way out.</summary>
public class MissionReachTheExit : MissionBase
{
    readonly MonsterRefill monsters = new(Setting(0));

    public override void Lead(BattleControllerScript battle)
    {
        if (IsOn) monsters.Look(battle);
    }

    void TriggerExitReached()
    {
        if (Zolt.BCS is { ps.dead: false }) End(win: true);
    }

    /// <summary>As far from the exit as there is a place to begin, but not among the monsters that have just felled him.</summary>
    public override Vector3 respawnPlace()
    {
        if (Scenes.First<MissionExit>() is not { } exit) return base.respawnPlace();
        return Scenes.WithTag("Respawn").Select(static place => place.Transform.Position).OrderBy(IsAmongMonsters)
            .ThenByDescending(place => Vector3.Distance(place, exit.Transform.Position)).FirstOrDefault(Nowhere);
    }

    static bool IsAmongMonsters(Vector3 place)
    {
        const float near = 8;
        foreach (var monster in MonsterScript.All)
            if (!monster.dead && Vector3.Distance(monster.Transform.Position, place) < near) return true;
        return false;
    }
}
