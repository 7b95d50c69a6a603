using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Top left: the task that this battle counts for.</summary>
static class TaskCorner
{
    const int Width = 270, Height = 30, CellWidth = 56;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var task = Kit.Text("task", "", 12 - Width / 2f, 1, Theme.SmallText, pivot: Pivot.Left, width: Width - CellWidth - 20);
        var (count, time) = (Cell("count"), Cell("time"));
        var box = Kit.Box("tasks", HudScene.Edge + Width / 2, -HudScene.Edge - Height / 2, Width, Height).Holding(task, count, time).With(new HUDTasks
        {
            task = task.Part<Label>(),
            counter = count.With(new HUDValue { lable = count.Part<Label>() }).Part<HUDValue>(),
            timer = time.With(new HUDTimer { label = time.Part<Label>() }).Part<HUDTimer>(),
        });
        box.ActiveSelf = false;
        return HudScene.Corner("task", Pivot.TopLeft, 0, 0, new(HudScene.Edge + Width, HudScene.Edge + Height), box);
    }

    static SceneObject Cell(string name) => Kit.Text(name, "", Width / 2f - 12, 1, Theme.NormalText, Theme.Accent, Pivot.Right, CellWidth);
}
