using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Who is shown on the maps and at the screen's edge: one's own side, and whoever lets himself be heard.</summary>
public static class Sightings
{
    /// <summary>Seconds for which a shot gives its shooter away.</summary>
    const float Heard = 3;

    public static bool Shows(PlayerScript other, BattleControllerScript battle, PlayerScript own)
    {
        if (other == own || !other.IsAlive || other.dead) return false;
        var isMate = battle.gameMode == GameMode.cooperative || battle.gameMode == GameMode.teams && other.team == own.team;
        if (isMate || battle.rules.IsForLastOne && own.dead) return true;
        return other.trigger.LastShot + Heard > Time.Now && other.weaponGOScript is { isSilencer: false };
    }

    public static bool Shows(MonsterScript monster) => !monster.dead;

    public static Color ColorOf(Pawn other, BattleControllerScript battle) =>
        battle.teamColor[other is PlayerScript avatar ? Zolt.GPS?.GetNumColor(avatar.team, avatar.type) ?? 0 : 0];

    /// <summary>The place at which a map marks somebody.</summary>
    public static Vector3 PlaceOf(Pawn other) => other.Transform.Position;
}
