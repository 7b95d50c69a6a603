using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>How far the present task has come in this battle.</summary>
public class HUDTasks : Component
{
    Shown<(int Task, int Reached)> shown;

    public required Label task;
    public required HUDTimer timer;
    public required HUDValue counter;

    /// <param name="gained">What this battle adds to the progress.</param>
    public void Count(TaskDesc wanted, int gained)
    {
        var reached = Math.Min(wanted.reached + gained, wanted.goal);
        if (!shown.Changes((wanted.id, reached))) return;
        Begin(wanted, counter.Object);
        counter.value = $"{reached}/{wanted.goal}";
        counter.lable.Color = reached == wanted.goal ? Theme.Current.Go : Theme.Current.Accent;
    }

    public void ShowTime(TaskDesc wanted, int seconds)
    {
        if (!shown.Changes((wanted.id, seconds))) return;
        Begin(wanted, timer.Object);
        timer.timer = seconds;
    }

    void Begin(TaskDesc wanted, SceneObject cell)
    {
        Object.ActiveSelf = true;
        task.Text = TaskBox.GetTaskDesc(wanted);
        (timer.Object.ActiveSelf, counter.Object.ActiveSelf) = (cell == timer.Object, cell == counter.Object);
    }
}
