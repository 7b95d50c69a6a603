using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A part of the daily task: what to do, how far one is, and what it pays.</summary>
public sealed class UISubTaskItem : Component
{
    public required Label TextTask, ProgressTask, PriseTask;
    public required ProgressBar progressSprite;

    /// <summary>Takes the reward; says that it was taken.</summary>
    public required SceneObject btn, complete;

    public void Show(TaskDesc task, int part)
    {
        var wanted = task.subtasks[part];
        var reached = Math.Min(TryConvert.ToInt32(task.progress.ElementAtOrDefault(part)), wanted.target);
        TextTask.Text = TaskBox.GetTaskDesc(wanted);
        ProgressTask.Text = $"{reached}/{wanted.target}";
        PriseTask.Text = $"{task.bonusFic.ElementAtOrDefault(part).cnt}";
        progressSprite.Value = (float)reached / wanted.target;
        btn.ActiveSelf = task.CanClaim(part);
        complete.ActiveSelf = (task.score & 1 << part) != 0;
    }
}
