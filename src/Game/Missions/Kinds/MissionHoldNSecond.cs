namespace Vantor.Game;

/// <summary>Hold out against monsters. Who dies may come back; only who is dead at the end has lost.</summary>
public class MissionHoldNSecond : MissionBase
{
    readonly MissionClock clock = new(Setting(1));
    readonly int monsterType = Zolt.OH?.tempMap?.missionConfig is { Length: > 2 } config ? config[2] : -1;

    bool playerDead;

    void PlayerDie() => playerDead = true;
    void PlayerRespawn() => playerDead = false;

    /// <summary>He has paid for his last death, and the time is over.</summary>
    public override void GoOn() => playerDead = false;

    public override void InternalUpdate()
    {
        if (!IsOn) return;
        clock.Show(hud);
        if (clock.IsOver) End(win: !playerDead);
        else if (!playerDead) SpawnMonsters(monsterType, -1);
    }
}
