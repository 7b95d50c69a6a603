using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Watches the game for one of the present tasks. All of them live below the application object, so they outlast scenes and hear what
/// battles tell it.
/// </summary>
public class TaskBase : Component
{
    static SceneObject? _go;

    public required TaskDesc taskDesc { get; init; }

    /// <summary>The battle while it is played; none between battles, which tasks outlast.</summary>
    protected static BattleControllerScript? Played => Zolt.BCS is { gameProcess: BattleControllerScript.GameProcess.game } battle ? battle : null;

    /// <summary>Ends the watchers of tasks that are done or no longer offered, and starts one for each of the others.</summary>
    public static void Validate()
    {
        if (Zolt.OH is not { tasks: { } tasks } application) return;
        if (_go is null || !_go.IsAlive) application.Object.Add(_go = new SceneObject("Tasks"));
        var watched = _go.AllBelow<TaskBase>();
        foreach (var tracker in watched.Where(tracker => tracker.taskDesc.isCompleted || !tasks.Contains(tracker.taskDesc))) tracker.Object.Destroy();
        foreach (var task in tasks.Where(task => !task.isCompleted && !watched.Any(tracker => tracker.taskDesc == task)))
            _go.Add(new SceneObject($"{task.id}") { Parts = { Make(task) } });
    }

    static TaskBase Make(TaskDesc task) => task.type switch
    {
        TaskType.gainBonus => new TaskGainBonus { taskDesc = task },
        TaskType.holdNSeconds => new TaskHoldNSecond { taskDesc = task },
        TaskType.killNMonsters => new TaskKillNMonsters { taskDesc = task },
        TaskType.killNPlayers => new TaskKillNPlayers { taskDesc = task },
        TaskType.endBattle => new TaskEndBattle { taskDesc = task },
        TaskType.buyWeapon => new TaskBuyWeapon { taskDesc = task },
        TaskType.buyItem => new TaskBuyItem { taskDesc = task },
        TaskType.daily3 => new TaskDayli3 { taskDesc = task },
        _ => new TaskBase { taskDesc = task },
    };

    /// <summary>A number of the task's entry; another one where that is missing.</summary>
    protected int Setting(int place, int otherwise = 0) => taskDesc.config.ElementAtOrDefault(place) is int number ? number : otherwise;

    /// <summary>Adds what a battle has brought to a part of the progress.</summary>
    protected void Advance(int gained, int part = 0) => taskDesc.progress[part] = TryConvert.ToInt32(taskDesc.progress[part]) + gained;
}
