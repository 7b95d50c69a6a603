using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A mission in which one player defeats so many monsters. They come a few at a time.</summary>
public class MissionKillNMonsters : MissionBase
{
    const float FirstAfter = 5, FirstBefore = 15, Shortest = 1, Longest = 5;

    readonly MonsterCount killed = new(Setting(0));
    readonly int monsterType = Setting(2), wave = Setting(3);

    float nextSpawn = Time.Now + Chance.Between(FirstAfter, FirstBefore);

    public MissionKillNMonsters() => aliveLimit = Setting(1);

    protected override bool HasPanel => true;

    [Hears(Messages.MonsterKilled)]
    void KilledMonster(PlayerScript killer)
    {
        if (IsOn && killer.isLocal) killed.Add();
    }

    public override void InternalUpdate()
    {
        if (!IsOn) return;
        killed.Show(hud);
        if (killed.IsReached) End(win: true);
        if (Time.Now < nextSpawn || Scenes.All<MonsterScript>().Count >= aliveLimit) return;
        SpawnMonsters(monsterType, wave);
        nextSpawn = Time.Now + Chance.Between(Shortest, wave < 0 ? Longest : wave + Shortest);
    }
}
