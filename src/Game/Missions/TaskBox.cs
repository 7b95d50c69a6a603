using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The daily and other tasks that the game server offers.</summary>
public static class TaskBox
{
    public static TaskDesc[] tasks = [];

    public static void updateTask(int id, int value)
    {
        foreach (ref var task in tasks.AsSpan())
            if (task.id == id) (task.score, task.dt) = (value, Time.Local);
    }
}
