using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Earn a bonus so many times.</summary>
public class TaskGainBonus : TaskBase
{
    int gained;

    int bonus => Setting(1);

    [Hears(Messages.BonusGained)]
    void GainBonus(int number)
    {
        if (number == bonus) gained++;
    }

    /// <summary>Bonuses for kills are not told: each time that their number is full again, one was earned.</summary>
    [Hears(Messages.VictimKilled)]
    void PlayerDeadByMe()
    {
        if (Zolt.GPS?.bonusParams.ElementAtOrDefault(bonus) is not { bonusVariable: BonusVariableType.kills, needForGetBonus: > 0 and var needed }) return;
        if (Zolt.BCS?.bonusCounters.kills is > 0 and var kills && kills % needed == 0) gained++;
    }

    [Hears(Messages.BattleEnded)]
    void EndGame()
    {
        Advance(gained);
        gained = 0;
        TaskBox.Report(taskDesc);
    }
}
