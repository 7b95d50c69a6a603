using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Brings back the monsters of the map's own points, as many as there are left. The master does it.</summary>
sealed class MonsterRefill(int left = int.MaxValue)
{
    const float BetweenLooks = 2;

    float looked = -BetweenLooks;

    public void Look(BattleControllerScript battle)
    {
        if (left <= 0 || Time.Now <= looked + BetweenLooks || Zolt.WHS is not { } world) return;
        looked = Time.Now;
        for (var point = 0; point < world.monsterRespawnS.Length && left > 0; point++)
        {
            ref var lost = ref world.monsterLastDieTime[point];
            if (lost > Time.Now && !IsThere(point)) lost = 0;                // the monster has gone without a word of its death
            if (Time.Now - lost <= world.monsterRespawnS[point].SecondsToRespawn) continue;
            left--;
            battle.NO.RequestToRespawnMonster(point);
        }
    }

    static bool IsThere(int point) => Scenes.All<MonsterScript>().Any(monster => monster.createdFromRespawnNum == point);
}
