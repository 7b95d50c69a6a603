using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_storytasks": the present task of a story, its reward, and what waits at the story's end.</summary>
public sealed class TaskDialogStory : Component
{
    public const string ObjectName = "dialog_storytasks";

    TaskDesc? taskDesc;

    public required Label title, desc, progress, allprogress, allgift;
    public required ProgressBar spriteProgress, spriteAllProgress;
    public required EntryPicture alltx;
    public required RewardRow rewards;
    public required Button done;

    /// <summary>Leads into a battle for the task, while there is something to fight for.</summary>
    public required SceneObject play;

    public required Grid buttons;

    public static void Open(TaskDesc task) => TeskUI.FindAndOpenDialog<TaskDialogStory>(ObjectName)?.Show(task);

    void Show(TaskDesc task)
    {
        taskDesc = task;
        var story = TaskBox.FindStory(task.grp_id).story;
        var place = Array.IndexOf(story, task) + 1;
        title.Text = Localize.T(task.title);
        desc.Text = TaskBox.GetTaskDesc(task);
        progress.Text = $"{Math.Min(task.reached, task.goal)}/{task.goal}";
        spriteProgress.Value = task.goal > 0 ? (float)task.reached / task.goal : 1;
        allprogress.Text = $"{place}/{story.Length}";
        spriteAllProgress.Value = (float)place / story.Length;
        rewards.Show(task.bonusFic);
        if (story[^1].bonusFic is [.., var prize])
        {
            alltx.Show(prize.fi);
            allgift.Text = Zolt.IS?.NameOf(prize.fi) ?? "";
        }
        done.Object.ActiveSelf = task.canClaim;
        play.ActiveSelf = !task.canClaim && task.type is (TaskType.killNPlayers or TaskType.killNMonsters or TaskType.holdNSeconds);
        buttons.Reposition();
    }

    /// <summary>The next one takes the place of a task that was paid.</summary>
    [Hears(Messages.TasksChanged)]
    void UpgradeTasks()
    {
        if (taskDesc is null) return;
        if (Zolt.OH?.tasks?.FirstOrDefault(task => task.grp_id == taskDesc.grp_id) is { } next) Show(next);
        else Object.ActiveSelf = false;
    }

    public void onPlay()
    {
        if (taskDesc is not null) OnlineManager.instance?.PlayTask(taskDesc);
    }

    public void onClick()
    {
        if (taskDesc is not null) TaskBox.Claim(taskDesc);
    }
}
