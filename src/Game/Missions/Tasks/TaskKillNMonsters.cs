using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Defeat so many monsters, of one kind or of any.</summary>
public class TaskKillNMonsters : TaskBase
{
    const int Any = -1;

    int _monsterKilled;

    int _monsterType => Setting(1, Any);

    [Hears(Messages.OwnMonsterKilled)]
    void MonsterDeadByMe(MonsterScript monster)
    {
        if (_monsterType == Any || monster.monsterNum == _monsterType) _monsterKilled++;
    }

    protected override void OnUpdate()
    {
        Played?.hud?.tasks.Count(taskDesc, _monsterKilled);
    }

    [Hears(Messages.BattleEnded)]
    void EndGame()
    {
        Advance(_monsterKilled);
        _monsterKilled = 0;
        TaskBox.Report(taskDesc);
    }
}
