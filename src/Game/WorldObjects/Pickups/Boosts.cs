using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a boost does to whoever takes it, and to those around him.</summary>
public static class Boosts
{
    /// <param name="shape">its place among the shapes of boosts, for what shows on the bearer; -1 shows nothing</param>
    public static void Apply(BoostDescObj boost, PlayerScript bearer, int shape, BattleControllerScript battle)
    {
        switch (boost.boostType)
        {
            case BoostDescObj.BoostType.Healing:
                bearer.GetHealth(PlayerScript.HealthGroup, (int)boost.valueBoost);
                break;
            case BoostDescObj.BoostType.Ammo:
                bearer.RestoryItems(keepsFinds: true);
                bearer.GetNewBullets();
                break;
            case BoostDescObj.BoostType.Shield:
                bearer.SetInvulnerabilityTime(boost.timeActive);
                break;
            case BoostDescObj.BoostType.SuperDamage:
                bearer.SetSuperDamageTime(boost.timeActive, boost.valueBoost);
                if (shape >= 0) bearer.DisplayBoost(boost.timeActive, (short)shape);
                break;
            case BoostDescObj.BoostType.SuperSeed:
                bearer.SetSuperSpeedTime(boost.timeActive, boost.valueBoost);
                if (shape >= 0) bearer.DisplayBoost(boost.timeActive, (short)shape);
                break;
            case BoostDescObj.BoostType.FreezingZone:
                FreezeFoes(boost, bearer, battle);
                break;
        }
    }

    /// <summary>Freezes the foes around the bearer, avatars and monsters: machines feel no frost.</summary>
    static void FreezeFoes(BoostDescObj boost, PlayerScript bearer, BattleControllerScript battle)
    {
        foreach (var foe in Scenes.All<Pawn>())
        {
            var isFriend = battle.gameMode switch
            {
                GameMode.cooperative => foe is PlayerScript,
                GameMode.teams => foe.getTeam() == bearer.team,
                _ => false,
            };
            if (foe is not (PlayerScript or MonsterScript) || foe == bearer || foe.dead || isFriend) continue;
            if (Vector3.Distance(foe.Transform.Position, bearer.Transform.Position) < boost.valueBoost) foe.Freezing((short)boost.timeActive);
        }
    }
}
