using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A task on the home page: how far one is, and what it pays.</summary>
public sealed class UITaskItem : Component
{
    public required EntryPicture tx;
    public required Label title, note;

    /// <summary>Shown while a reward waits to be taken.</summary>
    public required SceneObject newone;

    public TaskDesc? desc { get; private set; }

    public void Show(TaskDesc? task)
    {
        desc = task;
        Object.ActiveSelf = task is { isCompleted: false };
        if (task is null) return;
        var paid = Enumerable.Range(0, task.subtasks.Length).Count(part => (task.score & 1 << part) != 0);
        title.Text = task.type == TaskType.daily3 ? Localize.T("ui_tasks_today") : TaskBox.GetTaskDesc(task);
        note.Text = task.canClaim ? Localize.T("ui_daily_take")
            : task.type == TaskType.daily3 ? $"{paid}/{task.subtasks.Length}"
            : $"{Math.Min(task.reached, task.goal)}/{task.goal}";
        note.Color = task.canClaim ? Theme.Current.Go : Theme.Current.QuietText;
        newone.ActiveSelf = task.canClaim;
        if (task.bonusFic is [.., var best]) tx.Show(best.fi);
    }
}
