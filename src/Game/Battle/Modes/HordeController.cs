using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Monsters without end, and stronger ones every minute, until the player dies. No game type is led by it: a battle's scene carries it
/// beside its match controller.
/// </summary>
public class HordeController : Component
{
    const float FirstWave = 0.5f, NextWave = 60;

    /// <summary>The most monsters that this client runs at once.</summary>
    public int aliveLimit = 4;

    public float lastCheckMonstersDeltaTime = 2;

    public int wave { get; private set; }

    float startTime, lastCheckMonstersTime;
    bool playerDead;

    protected override void OnStart()
    {
        startTime = Time.Now;
        Call(nameof(UpWave), FirstWave, NextWave);
    }

    public void UpWave() => wave++;

    protected override void OnUpdate()
    {
        if (playerDead || Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game } battle) return;
        battle.hud?.timer.Object.ActiveSelf = true;
        battle.hud?.timer.timer = (int)(Time.Now - startTime);
        if (Time.Now < lastCheckMonstersTime + lastCheckMonstersDeltaTime) return;
        lastCheckMonstersTime = Time.Now;
        if (CountOwn() < aliveLimit) Send();
    }

    static int CountOwn()
    {
        var count = 0;
        foreach (var monster in MonsterScript.All)
            if (!monster.dead && Hits.Judges(monster)) count++;
        return count;
    }

    void Send()
    {
        if (Zolt.WHS is not { monsterRespawnS: { Length: > 0 } gates } || ChooseKind(Zolt.OH?.monsterPrefabName ?? [], wave) is not { } kind) return;
        NetworkObject.SummonMonster(Chance.OneOf(gates).Transform.Position, kind.name);
    }

    /// <summary>The kind of the next monster: the last one that this wave allows, or by chance one of those before it.</summary>
    internal static ObjectsHolderScript.MonsterDesc? ChooseKind(ObjectsHolderScript.MonsterDesc[] kinds, int wave)
    {
        ObjectsHolderScript.MonsterDesc? chosen = null;
        foreach (var kind in kinds)
        {
            if (kind.waveCount.Length == 0 || kind.waveCount[Math.Min(wave, kind.waveCount.Length - 1)] <= 0) continue;
            chosen = kind;
            if (Chance.Of(0.5f)) break;
        }
        return chosen;
    }

    /// <summary>Takes the message that the player has died.</summary>
    [Hears(Messages.Died)]
    public void PlayerDie()
    {
        playerDead = true;
        Zolt.BCS?.EndGame(EndGameType.lose);
    }

    [Hears(Messages.Returned)] public void PlayerRespawn() => playerDead = false;
}
