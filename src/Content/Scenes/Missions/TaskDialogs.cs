using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Windows about one task: "dialog_tasks" for that of the day, "dialog_storytasks", and "dialog_task_done" for what was bought.</summary>
static class TaskDialogs
{
    static Theme Theme => Theme.Current;

    public static SceneObject Daily() =>
        Dialogs.Frame("dialog_tasks", "", DailyTasks.Width + 24, DailyTasks.Height + 24, hasCross: true).Holding(DailyTasks.Build(0, 0));

    public static SceneObject Story()
    {
        const int width = 480, height = 440, inner = width - 64, buttonWidth = 200;
        const float left = -inner / 2f;
        var title = Kit.Text("title", "", 0, 180, Theme.TitleText, width: inner);
        var desc = Kit.Text("desc", "", 0, 148, Theme.NormalText, width: inner);
        var progress = Rows.Quantity("progress", "ui_task_progress", 0, 108, inner);
        var rewards = MissionsScreen.Rewards(0, 34, Pivot.Center);
        var all = Rows.Quantity("story", "ui_task_story", -50, -56, inner - 100);
        var prize = Entries.Picture("prize", -left - 36, -58, 64);
        var name = Kit.Text("gift", "", -left, -100, Theme.SmallText, Theme.Accent, Pivot.Right, inner);
        var dialog = Dialogs.Frame(TaskDialogStory.ObjectName, "", width, height);
        var close = Kit.Button("close", "ui_close", 0, 0, buttonWidth, 52, click: new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.OnEscape)));
        var take = Kit.Button("take", "ui_daily_take", 0, 0, buttonWidth, 52, Theme.Go).With(new Shortcut());
        var play = Kit.Button("play", "ui_play", 0, 0, buttonWidth, 52, Theme.Go).With(new Shortcut());
        var buttons = Kit.At("buttons", 0, -168).With(new Grid { CellWidth = buttonWidth + 16, Pivot = Pivot.Center }).Holding(close, take, play);
        take.ActiveSelf = false;
        buttons.Part<Grid>().Reposition();
        var (own, whole) = (progress.Part<NamedBar>(), all.Part<NamedBar>());
        var menu = new TaskDialogStory
        {
            title = title.Part<Label>(), desc = desc.Part<Label>(), progress = own.value, spriteProgress = own.bar, allprogress = whole.value, spriteAllProgress = whole.bar,
            alltx = prize.Part<EntryPicture>(), allgift = name.Part<Label>(), rewards = rewards.Part<RewardRow>(), done = take.Part<Button>(), play = play,
            buttons = buttons.Part<Grid>(),
        };
        menu.done.Clicked.Add(menu, nameof(TaskDialogStory.onClick));
        play.Part<Button>().Clicked.Add(menu, nameof(TaskDialogStory.onPlay));
        return dialog.With(menu).Holding(title, desc, progress, rewards, all, prize, name, buttons);
    }

    public static SceneObject Done()
    {
        const int width = 440, height = 330, inner = width - 64;
        var title = Kit.Text("title", "", 0, 124, Theme.TitleText, width: inner);
        var task = Kit.Text("task", "", 0, 92, Theme.NormalText, Theme.Go, width: inner);
        var rewards = MissionsScreen.Rewards(0, 12, Pivot.Center);
        var dialog = Dialogs.Frame(TaskDoneDialog.ObjectName, "", width, height);
        var next = Kit.Button("next", "ui_continue", 0, -112, 220, 48, Theme.Go, new Callback(dialog.Part<ModalChild>(), nameof(ModalChild.CloseOk)));
        return dialog.With(new TaskDoneDialog { title = title.Part<Label>(), task = task.Part<Label>(), rewards = rewards.Part<RewardRow>() })
            .Holding(title, task, rewards, next.With(new Shortcut()));
    }
}
