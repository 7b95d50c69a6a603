using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A <see cref="DailyTaskBox"/>: on the page of tasks, and in a window of its own that the home page opens.</summary>
static class DailyTasks
{
    public const int Width = 300, Height = Page.Height;

    const int Inner = Width - 32, LineHeight = 112, Parts = 3;
    const float Top = Height / 2f;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(float x, float y)
    {
        var timer = Kit.Text("left", "", Inner / 2f, Top - 30, Theme.NormalText, Theme.Accent, Pivot.Right);
        var lines = Enumerable.Range(0, Parts).Select(part => Line(part, Top - 60 - LineHeight / 2f - part * (LineHeight + 8))).ToArray();
        var foot = 30 - Top;
        var key = Entries.Picture("key", Inner / 2f - 54, foot + 2, 40, 2);
        key.Part<EntryPicture>().file = "Icons/Items/key.png";
        var keys = Kit.Text("keys", "", Inner / 2f, foot, Theme.LargeText, pivot: Pivot.Right);
        var prize = Kit.At("prize", 0, 0).Holding(Kit.Text("all", "ui_tasks_all", -Inner / 2f, foot, Theme.SmallText, pivot: Pivot.Left, width: Inner - 90), key, keys);
        var all = Kit.Text("done", "ui_tasks_day_done", 0, foot, Theme.NormalText, Theme.Go, width: Inner);
        var none = Kit.Text("none", "ui_tasks_none", 0, 0, Theme.SmallText, Theme.QuietText, width: Inner);
        var box = new DailyTaskBox
        {
            items = [.. lines.Select(line => line.Part<UISubTaskItem>())], timerLabel = timer.Part<Label>(), keyPrizeLabel = keys.Part<Label>(),
            keyPrize = prize, allTaskComplete = all, none = none,
        };
        foreach (var (part, line) in lines.Index()) line.Part<UISubTaskItem>().btn.Part<Button>().Clicked.Add(box, nameof(DailyTaskBox.onBtn), part);
        return Kit.Box("daily", x, y, Width, Height).With(box)
            .Holding(Kit.Text("title", "ui_tasks_today", -Inner / 2f, Top - 30, Theme.LargeText, pivot: Pivot.Left, width: Inner - 90), timer, prize, all, none).Holding(lines);
    }

    static SceneObject Line(int part, float y)
    {
        const float left = 12 - Inner / 2f, right = Inner / 2f - 12;
        var text = Kit.Paragraph("text", "", left, LineHeight / 2f - 10, Inner - 24, Theme.SmallText, Theme.Text);
        var bar = Kit.Bar("bar", -24, -1, Inner - 72, 8, depth: 2);
        var progress = Kit.Text("progress", "", right, -1, Theme.SmallText, Theme.QuietText, Pivot.Right);
        var coin = Kit.Icon("coin", "circle", left + 9, -LineHeight / 2f + 24, 16, 16, Theme.Accent);
        var prize = Kit.Text("prize", "", left + 24, -LineHeight / 2f + 24, Theme.NormalText, pivot: Pivot.Left);
        var take = Kit.Button("take", "ui_daily_take", right - 62, -LineHeight / 2f + 25, 124, 36, Theme.Go, depth: 2);
        var taken = Kit.Icon("taken", "check", right - 14, -LineHeight / 2f + 24, 26, 26, Theme.Go);
        return Kit.Box($"part {part}", 0, y, Inner, LineHeight, Theme.Raised, depth: 1, sprite: "flat").Holding(text, bar, progress, coin, prize, take, taken).With(new UISubTaskItem
        {
            TextTask = text.Part<Label>(), ProgressTask = progress.Part<Label>(), PriseTask = prize.Part<Label>(),
            progressSprite = bar.Part<ProgressBar>(), btn = take, complete = taken,
        });
    }
}
