using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Play so many battles to their end, or win them.</summary>
public class TaskEndBattle : TaskBase
{
    bool onlyWin => Setting(1) == 1;

    [Hears(Messages.BattleCounted)]
    void EndGameEx(object[] what)
    {
        if (what is not [EndGameType type, bool gameComplete, ..] || onlyWin && type != EndGameType.win) return;
        Advance(gameComplete ? 1 : 0);
        TaskBox.Report(taskDesc);
    }
}
