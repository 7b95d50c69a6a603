using System.Text.Json.Nodes;

namespace Vantor.Game;

// What the server is told of tasks, and what it pays for them. Nothing counts as paid before it has said so.
partial class TaskBox
{
    const int StoryScore = 597, PurchaseScore = 100;

    /// <summary>One reward is asked for at a time.</summary>
    static bool asking;

    /// <summary>Tells the server how far the player has come with a daily task.</summary>
    public static void Report(TaskDesc task) => Tell(ServerRequestCode.TaskDialogDaily3, task, task.score, null);

    /// <summary>Asks for the reward of a finished task of a story.</summary>
    public static void Claim(TaskDesc task)
    {
        if (asking || task.score > 0 || !task.isFinished) return;
        asking = true;
        Tell(ServerRequestCode.Score, task, StoryScore, answer => TakeReward(task, StoryScore, Json.Text(answer?["bonus"])));
    }

    /// <summary>Asks for the reward of one part of a daily task. The last part brings something on top.</summary>
    public static void Claim(TaskDesc task, int part)
    {
        if (asking || !task.CanClaim(part)) return;
        asking = true;
        var score = task.score | 1 << part;
        Tell(ServerRequestCode.TaskDialogDaily3, task, score, answer =>
        {
            var money = Json.Int(answer?["money"]);
            TakeReward(task, score, string.Join(';', new[] { money > 0 ? $"$0;{money}" : null, Json.Text(answer?["gift"]) }.OfType<string>()));
        });
    }

    /// <summary>Tells of something that was bought or won. The answer has the money already; what is paid is shown in a window of its own.</summary>
    public static void FinishPurchase(TaskDesc task) => Zolt.SS?.Request((int)ServerRequestCode.Score, new()
    {
        ["task"] = $"{task.id}", ["score"] = $"{PurchaseScore}",
    }, new ServerCallback(reply =>
    {
        Zolt.OH?.TaskEnd(reply);
        if (task.score < 1) return;
        Zolt.GPS?.Receive(task.bonusFic.Where(static gift => gift.fi.Type != InventarType.money));
        TaskDoneDialog.Open(task);
    }));

    static void Tell(ServerRequestCode code, TaskDesc task, int score, Action<JsonObject?>? answered)
    {
        var parameters = new Dictionary<string, string> { ["task"] = $"{task.id}", ["score"] = $"{score}", ["progress"] = EncodeProgress(task.progress) };
        Zolt.SS?.Request((int)code, parameters, answered is null ? null : new ServerCallback(reply => answered(Json.Parse(reply) as JsonObject)));
    }

    static void TakeReward(TaskDesc task, int score, string? rewards)
    {
        asking = false;
        if (string.IsNullOrEmpty(rewards)) return;
        updateTask(task.id, score);
        var gifts = FastInventar.ParseMultiple(rewards, hasCount: true);
        Zolt.GPS?.Receive(gifts);
        CaseGiftDialog.Show(gifts);
        ZoltAnalytics.SendStat("taskDone", task.id);
        Renew();
    }

    /// <summary>Chooses anew which tasks are offered, starts watching them, and tells the screens that show them.</summary>
    public static void Renew()
    {
        if (Zolt.OH is not { } application) return;
        application.tasks = selectTasks();
        TaskBase.Validate();
        HotMarker.ToggleMark(TasksMenu.PageName, application.tasks.Any(static task => task.canClaim));
        Zolt.SendMonoMessage(Messages.TasksChanged);
    }
}
