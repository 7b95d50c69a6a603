using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"tasks_menu": the task of the day at the left, the cards of the stories beside it.</summary>
static class TasksScreen
{
    const int Width = 640, TabsHeight = 44, Height = Page.Height - TabsHeight - 4;
    const int CardWidth = 164, CardHeight = 352, Gap = 10, Cell = CardWidth + Gap, LineY = -CardHeight / 2 - 14;
    const float CardY = 10;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var left = 12 - Width / 2f;
        var container = Kit.At("stories", left, CardY + CardHeight / 2f).With(new UIHTable { useWidgetChilds = true });
        const float x = (DailyTasks.Width + Page.Margin) / 2f;
        var strip = Strip.Build("story", x, -(TabsHeight + 4) / 2f, Width, Height, container);
        var tabs = Kit.At("tabs", x - Width / 2f, (Page.Height - TabsHeight) / 2f).With(new WordTabRow());
        tabs.Add(WordTab.Build("now", "ui_tasks_now", "stories"));
        foreach (var task in TasksMenu.Best) tabs.Add(WordTab.Build($"task {task}", $"task_name[{task}]", "stories"));
        foreach (var tab in tabs.Children) tab.Add(new XrefItem());
        var menu = new TasksMenu
        {
            strip = strip.Part<CardStrip>(), container = container.Part<UIHTable>(), storyTasksTemplate = new Template(Story()), filter = [.. tabs.Children.Select(tab => tab.Part<Toggle>())],
        };
        return Page.Build(TasksMenu.PageName, Kit.At("centre", 0, -Page.BarHeight / 2).Holding(
            DailyTasks.Build(-(Width + Page.Margin) / 2f, 0), tabs, strip)).With(menu);
    }

    static SceneObject Story()
    {
        var cards = Kit.At("cards", Cell / 2f, 0).With(new Grid { CellWidth = Cell });
        var lineBg = Kit.Box("way", 0, LineY, 0, 10, Theme.Sunk, Pivot.Left, 1, "pill");
        var line = Kit.Box("line", 0, LineY, 0, 10, Theme.Accent, Pivot.Left, 2, "pill");
        return new SceneObject("story").Holding(cards, lineBg, line).With(new StoryTaskBox
        {
            container = cards.Part<Grid>(), lineBg = lineBg.Part<Sprite>(), lineFore = line.Part<Sprite>(), taskTemplate = new Template(Card().Localized()),
        });
    }

    static SceneObject Card()
    {
        const int inner = CardWidth - 20;
        const float top = CardHeight / 2f, foot = 34 - top;
        var present = Kit.Box("present", 0, top - 3, CardWidth - 12, 4, Theme.Accent, depth: 2, sprite: "pill");
        var big = Kit.Box("big", 0, 0, CardWidth, CardHeight, Theme.Accent.WithAlpha(0.55f), depth: 2, sprite: "frame");
        var title = Kit.Text("title", "", 0, top - 24, Theme.SmallText, Theme.Accent, width: inner);
        var task = Kit.Text("task", "", 0, top - 74, Theme.NormalText, width: inner);
        task.Part<Label>().Height = 4 * Theme.LargeText;
        var reward = Entries.Picture("reward", 0, -14, 92, 2);
        var name = Kit.Text("name", "", 0, -76, Theme.SmallText, width: inner);
        var bar = Kit.Bar("bar", 0, foot - 6, inner, 8, depth: 2);
        var progress = Kit.Text("progress", "", 0, foot + 14, Theme.SmallText, width: inner);
        var done = Kit.Icon("complete", "check", 0, foot, 34, 34, Theme.Go, 4);
        var take = Kit.Button("take", "ui_daily_take", 0, foot, inner, 42, Theme.Go, depth: 3);
        var card = new TaskCard
        {
            titleLabel = title.Part<Label>(), taskLabel = task.Part<Label>(), progressLabel = progress.Part<Label>(), rewardLabel = name.Part<Label>(),
            rewardTx = reward.Part<EntryPicture>(), progress = bar.Part<ProgressBar>(),
            complete = done, completeButton = take, activeSprite = present, bigFrame = big,
        };
        take.Part<Button>().Clicked.Add(card, nameof(TaskCard.onClick));
        return Kit.Box("card", 0, 0, CardWidth, CardHeight, Theme.Raised, depth: 1).Holding(present, big, title, task, reward, name, bar, progress, done, take).With(card);
    }
}
