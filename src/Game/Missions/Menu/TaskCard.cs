using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A task of a story: its number, what to do, what it pays, and how far one is.</summary>
public sealed class TaskCard : Component, IStripTarget
{
    TaskDesc? taskDesc;

    public required Label titleLabel, taskLabel, progressLabel, rewardLabel;
    public required EntryPicture rewardTx;
    public required ProgressBar progress;

    /// <summary>The marks of a task that was paid, that can be paid, that is the present one, and that brings more than the others.</summary>
    public required SceneObject complete, completeButton, activeSprite, bigFrame;

    public int id => taskDesc?.id ?? 0;
    public Picture? Face => rewardTx.Object.Get<Picture>();
    public bool IsOpen => taskDesc is { isCompleted: false };

    public void Show(TaskDesc task, int index, bool isCurrent, bool isBig)
    {
        taskDesc = task;
        var (goal, reached) = (task.goal, task.score > 0 ? task.goal : Math.Min(task.reached, task.goal));
        titleLabel.Text = Localize.Format("ui_taskcardtitle", index + 1);
        taskLabel.Text = TaskBox.GetTaskDesc(task);
        progressLabel.Text = $"{reached}/{goal}";
        progress.Value = goal > 0 ? (float)reached / goal : 1;
        activeSprite.ActiveSelf = isCurrent;
        bigFrame.ActiveSelf = isBig;
        complete.ActiveSelf = task.score > 0;
        completeButton.ActiveSelf = isCurrent && task.canClaim;
        progress.Object.ActiveSelf = progressLabel.Object.ActiveSelf = !complete.ActiveSelf && !completeButton.ActiveSelf;
        ShowReward(task.bonusFic);
    }

    /// <summary>Shows the last of several rewards: it is the best one.</summary>
    void ShowReward(FastInventarCnt[] rewards)
    {
        if (rewards is not [.., var last]) return;
        rewardTx.Show(last.fi);
        var name = Zolt.IS?.NameOf(last.fi);
        rewardLabel.Text = last.fi.Type == InventarType.money ? $"{last.cnt}" : last.cnt > 1 ? $"{name} x{last.cnt}" : name;
    }

    public void onClick()
    {
        if (taskDesc is not null) TaskBox.Claim(taskDesc);
    }
}
