using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_task_done": something was bought that a task asked for. What it pays is the player's already.</summary>
public sealed class TaskDoneDialog : Component
{
    public const string ObjectName = "dialog_task_done";

    public required Label title, task;
    public required RewardRow rewards;

    public static void Open(TaskDesc done) => TeskUI.FindAndOpenDialog<TaskDoneDialog>(ObjectName)?.Show(done);

    void Show(TaskDesc done)
    {
        title.Text = Localize.T(done.title);
        task.Text = TaskBox.GetTaskDesc(done);
        rewards.Show(done.bonusFic);
    }
}
