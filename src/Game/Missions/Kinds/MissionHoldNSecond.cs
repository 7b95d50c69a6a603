using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A mission in which players hold out against monsters. Those who die may come back; only those who are dead at the end have lost.
/// </summary>
public class MissionHoldNSecond : MissionBase
{
    const float TimeToSeeWhy = 3;        // seconds

    readonly MissionClock clock = new(Setting(1));
    readonly int monsterType = Zolt.OH?.tempMap?.missionConfig is { Length: > 2 } config ? config[2] : -1;

    bool playerDead;
    float diedAt;

    /// <summary>He would come back only after the time is over: nobody has to lie there until then, nor reads that he will be back.</summary>
    bool ComesTooLate => playerDead && battle.ps is { } own && clock.IsOverIn(own.SecondsToReturn);

    [Hears(Messages.Died)] void PlayerDie() => (playerDead, diedAt) = (true, Time.Now);
    [Hears(Messages.Returned)] void PlayerRespawn() => playerDead = false;

    /// <summary>Begins the time anew for a player who goes on after a defeat: reading a card doesn't hold out for him.</summary>
    public override void GoOn()
    {
        (playerDead, _canRespawn) = (false, true);
        clock.Restart();
    }

    public override void InternalUpdate()
    {
        if (!IsOn) return;
        clock.Show(hud);
        _canRespawn = !ComesTooLate;
        if (clock.IsOver || !canRespawn && Time.Now > diedAt + TimeToSeeWhy) End(win: !playerDead);
        else if (!playerDead) SpawnMonsters(monsterType, -1);
    }
}
