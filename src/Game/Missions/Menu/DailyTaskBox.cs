using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The task of the day with its three parts, what all of them bring together, and the time until the next one.</summary>
public sealed class DailyTaskBox : Component
{
    const int Parts = 3;

    Shown<int> second;
    DateTime day;

    public required UISubTaskItem[] items;
    public required Label timerLabel, keyPrizeLabel;

    /// <summary>The extra reward for all three parts, and what takes its place when everything was taken.</summary>
    public required SceneObject keyPrize, allTaskComplete;

    /// <summary>Shown on days without a task.</summary>
    public required SceneObject none;

    static TaskDesc? Task => Zolt.OH?.tasks?.FirstOrDefault(static task => task.grp_id == TaskBox.Daily);

    protected override void OnEnable()
    {
        day = Time.Local.Date;
        TaskBox.Renew();                                 // midnight may have passed while it was closed
        Show();
    }

    [Hears(Messages.TasksChanged, Messages.LanguageChanged)]
    void Show()
    {
        var task = Task;
        none.ActiveSelf = task is null;
        foreach (var (part, item) in items.Index())
        {
            item.Object.ActiveSelf = task is not null;
            if (task is not null) item.Show(task, part);
        }
        keyPrize.ActiveSelf = task is { isCompleted: false };
        allTaskComplete.ActiveSelf = task is { isCompleted: true };
        keyPrizeLabel.Text = $"x{task?.bonusFic.ElementAtOrDefault(Parts).cnt}";
    }

    public void onBtn(int part)
    {
        if (Task is { } task) TaskBox.Claim(task, part);
    }

    /// <summary>By the player's own clock: his midnight brings another task.</summary>
    protected override void OnUpdate()
    {
        var now = Time.Local;
        if (now.Date != day)
        {
            day = now.Date;
            TaskBox.Renew();
        }
        var left = now.Date.AddDays(1) - now;
        if (second.Changes((int)left.TotalSeconds)) timerLabel.Text = $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}";
    }
}
