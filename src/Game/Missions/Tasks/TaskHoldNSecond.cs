using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Live for so many seconds in battles; those in which one is dead neither count nor are lost.</summary>
public class TaskHoldNSecond : TaskBase
{
    float aliveTime;
    bool playerDead;

    [Hears(Messages.Died)] void PlayerDie() => playerDead = true;
    [Hears(Messages.Returned)] void PlayerRespawn() => playerDead = false;

    protected override void OnUpdate()
    {
        if (Played is not { } battle || taskDesc.isFinished) return;
        if (!playerDead) aliveTime += Time.Delta;
        battle.hud?.tasks.ShowTime(taskDesc, (int)MathF.Ceiling(Setting(1) - aliveTime));
        if (aliveTime <= Setting(1)) return;
        Advance(1);
        TaskBox.Report(taskDesc);
    }
}
