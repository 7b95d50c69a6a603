using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Tasks. What somebody has bought is looked up; kills happen between the clients, so their number is believed.</summary>
static class Tasks
{
    const int Parts = 3, AllParts = (1 << Parts) - 1;
    const int Rest = 8 * 60 * 60;
    const int MostADay = 2;              // the player's midnight is not the server's

    public static JsonArray List(Player player, Catalogue catalogue) => new([.. catalogue.Tasks.Select((task, place) =>
    {
        var state = player.Tasks.GetValueOrDefault(task.Id) ?? new TaskState();
        return (JsonNode)new JsonObject
        {
            ["id"] = task.Id,
            ["order"] = place,
            ["name"] = $"task_name[{task.Id}]",
            ["ico"] = $"{task.Gives[^1].fi}",
            ["score"] = state.Score,
            ["dt"] = state.Date > 0 ? $"{DateTimeOffset.FromUnixTimeSeconds(state.Date):yyyy-MM-ddTHH:mm:ssZ}" : null,
            ["grp_id"] = task.Group,
            ["daily"] = task.IsDaily ? 1 : 0,
            ["type"] = (int)task.Type,
            ["params"] = task.Params,
            ["progress"] = string.Join(';', state.Progress),
            ["money"] = 0,
            ["gold"] = 0,
            ["bonus"] = string.Join(';', task.Gives.Select(gift => $"{gift.fi};{gift.cnt}")),
        };
    })]);

    static TaskGoods? Find(Visit visit) => Array.Find(visit.Catalogue.Tasks, task => task.Id == visit.Form.Int("task"));

    static TaskState Report(Visit visit, TaskGoods task)
    {
        if (!visit.Player.Tasks.TryGetValue(task.Id, out var state)) visit.Player.Tasks[task.Id] = state = new TaskState();
        var parts = visit.Form["progress"].Split(';');
        if (visit.Form.Has("progress")) state.Progress = [.. Enumerable.Range(0, Parts).Select(part => TryConvert.ToInt32(parts.ElementAtOrDefault(part)))];
        state.Date = visit.Now;
        return state;
    }

    // ---- stories ----

    /// <summary>Pays a task of a story, once and in its turn. Purchases are told without a progress, and answered in another way.</summary>
    public static string Finish(Visit visit)
    {
        var gifts = Find(visit) is { IsDaily: false } task ? Finish(visit, task) : "";
        if (visit.Form.Has("progress")) return gifts == "" ? "{}" : new JsonObject { ["bonus"] = gifts }.ToJsonString();
        return new JsonObject
        {
            ["avail"] = new JsonArray(0, visit.Player.Money),
            ["task"] = visit.Form.Int("task"),
            ["score"] = visit.Player.Tasks.GetValueOrDefault(visit.Form.Int("task"))?.Score ?? 0,
        }.ToJsonString();
    }

    static string Finish(Visit visit, TaskGoods task)
    {
        var state = Report(visit, task);
        var before = visit.Catalogue.Tasks.TakeWhile(other => other != task).Where(other => other.Group == task.Group);
        if (state.Score > 0 || !IsReached(visit, task, state) || before.Any(other => visit.Player.Tasks.GetValueOrDefault(other.Id) is not { Score: > 0 })) return "";
        state.Score = Math.Max(1, visit.Form.Int("score"));
        state.Paid = visit.Now;
        return Gifts.Give(visit, task.Gives);
    }

    static bool IsReached(Visit visit, TaskGoods task, TaskState state)
    {
        var what = TryConvert.ToInt32(task.Goals[0]);
        return task.Type switch
        {
            TaskType.buyWeapon => visit.Player.HasWeapon(what, visit.Now),
            TaskType.buyItem => visit.Player.Items.GetValueOrDefault(what) >= TaskBox.Goal(task.Type, task.Goals),
            _ => state.Progress[0] >= TaskBox.Goal(task.Type, task.Goals),
        };
    }

    // ---- every day ----

    /// <summary>Keeps how far somebody has come, and pays those parts of a daily task that are new in its score.</summary>
    public static string Keep(Visit visit)
    {
        if (Find(visit) is not { } task) return "{}";
        var state = Report(visit, task);
        if (!task.IsDaily) return "{}";
        var claimed = Math.Max(0, visit.Form.Int("score")) & AllParts;
        var rested = visit.Now - state.Paid;
        if (rested > DataUtils.SecondsOfDay || rested >= Rest && (state.Score & ~claimed) != 0) state.Score = 0;          // another day has begun
        var due = Enumerable.Range(0, Parts).Where(part => (claimed & ~state.Score & 1 << part) != 0 && IsReached(task, state, part)).ToArray();
        return due.Length > 0 && (state.Score > 0 || MayBegin(visit)) ? Pay(visit, task, state, due) : "{}";
    }

    static bool IsReached(TaskGoods task, TaskState state, int part) => state.Progress[part] >= SubTaskDesc.Parse($"{task.Goals[part]}").target;

    static bool MayBegin(Visit visit)
    {
        var player = visit.Player;
        if (player.DailyTaskDate != visit.Today) (player.DailyTaskDate, player.DailyTasks) = (visit.Today, 0);
        return player.DailyTasks++ < MostADay;
    }

    static string Pay(Visit visit, TaskGoods task, TaskState state, int[] parts)
    {
        foreach (var part in parts) state.Score |= 1 << part;
        state.Paid = visit.Now;
        var gifts = parts.Select(part => task.Gives[part]).ToList();
        if (state.Score == AllParts) gifts.AddRange(task.Gives[Parts..]);
        var answer = new JsonObject();
        foreach (var gift in gifts)
        {
            visit.Player.Give(gift, visit.Now);
            if (gift.fi.Type == InventarType.money) answer["money"] = gift.cnt + ((int?)answer["money"] ?? 0);
            else answer["gift"] = $"{gift.fi};{gift.cnt}";
        }
        return answer.ToJsonString();
    }
}
