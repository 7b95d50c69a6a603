using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The tasks that the game server offers: stories, one task after the other, and one for each day.</summary>
public static partial class TaskBox
{
    /// <summary>The group of which each day brings one.</summary>
    public const int Daily = 99;

    const int FirstStory = 1, SecondStory = 2;
    const int LeastParameters = 6;

    static readonly TimeSpan rest = TimeSpan.FromHours(8);       // what was done late in the evening does not come again at midnight

    /// <summary>In their order.</summary>
    public static TaskDesc[] tasks = [];

    static object?[] Nothing => [0, 0, 0, 0];

    // ---- the table ----

    public static void parse(JsonArray data)
    {
        tasks = [.. data.Select(Read).OfType<TaskDesc>().OrderBy(task => task.order)];
        FixStory(FirstStory);
        asking = false;
    }

    static TaskDesc? Read(JsonNode? entry, int place)
    {
        if (entry is not JsonObject task || !int.TryParse(Json.Text(task["id"]), out var id))
        {
            Log.Error($"The task at place {place} has no number; it is left out.");
            return null;
        }
        return new TaskDesc
        {
            id = id,
            order = TryConvert.ToInt32(Json.Text(task["order"]), place),
            title = Json.Text(task["name"]) is { Length: > 0 } title ? title : Localize.task_name.ElementAtOrDefault(id) ?? "",
            ico = Json.Text(task["ico"]) ?? "",
            score = Json.Int(task["score"]),
            dt = ReadDate(Json.Text(task["dt"])),
            grp_id = Json.Int(task["grp_id"]),
            daily = Json.Int(task["daily"]) == 1,
            type = (TaskType)Json.Int(task["type"]),
            config = Json.Text(task["params"]) is { } goals ? parseTaskParams(goals) : [0, 0],
            progress = Json.Text(task["progress"]) is { } reached ? parseTaskParams(reached) : Nothing,
            money = Json.Int(task["money"]),
            gold = Json.Int(task["gold"]),
            bonus = Json.Text(task["bonus"]) is { } rewards ? TaskHelper.parseBonus(rewards) : [],
        };
    }

    /// <summary>Reads a date as the player's clock shows it. One that ends with "Z" is the server's and is converted.</summary>
    static DateTime ReadDate(string? text)
    {
        if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date)) return default;
        return date.Kind == DateTimeKind.Utc ? TimeZoneInfo.ConvertTimeFromUtc(date, Time.Clock.LocalTimeZone) : date;
    }

    /// <summary>Numbers become numbers, everything else stays text.</summary>
    public static object?[] parseTaskParams(string text)
    {
        var parts = text.Split(';');
        var values = new object?[Math.Max(parts.Length, LeastParameters)];
        foreach (var (place, part) in parts.Index()) values[place] = int.TryParse(part, out var number) ? number : part;
        return values;
    }

    /// <summary>The count that a task asks for; its parameters may begin with what is to be bought.</summary>
    public static int Goal(TaskType type, object?[] config) => type switch
    {
        TaskType.buyWeapon or TaskType.holdNSeconds => 1,
        TaskType.buyItem => TryConvert.ToInt32(config.ElementAtOrDefault(2)),
        _ => TryConvert.ToInt32(config.ElementAtOrDefault(0)),
    };

    /// <summary>The counterpart, as the server is told.</summary>
    public static string EncodeProgress(object?[] progress) => string.Join(';', progress);

    /// <summary>Makes all tasks of a story that stand before a finished one show their goals as reached.</summary>
    static void FixStory(int story)
    {
        var highest = 0;
        foreach (var task in FindStory(story).story.Reverse())
        {
            if (Math.Max(task.score, 0) < highest) task.progress[0] = task.goal;
            highest = Math.Max(highest, task.score);
        }
    }

    public static void updateTask(int id, int value)
    {
        if (Array.Find(tasks, task => task.id == id) is { } task) (task.score, task.dt) = (value, Time.Local);
    }

    // ---- what is offered ----

    public static TaskStoryDesc FindStory(int id) => new(id, Array.FindAll(tasks, task => task.grp_id == id));
    public static TaskStoryDesc[] selectGroups() => [.. tasks.Select(task => task.grp_id).Distinct().Select(FindStory)];

    /// <summary>The next task of a story and the task of the day, as far as there are any.</summary>
    public static TaskDesc[] selectTasks()
    {
        var next = Array.Find(tasks, task => task.grp_id is FirstStory or SecondStory && task.score <= 0);
        return [.. new[] { next, TaskOfTheDay() }.OfType<TaskDesc>()];
    }

    /// <summary>The same until midnight. Then one of those that have rested is drawn, and all of them begin anew.</summary>
    static TaskDesc? TaskOfTheDay()
    {
        var now = Time.Local;
        var daily = Array.FindAll(tasks, task => task.daily);
        var rested = Array.FindAll(daily, task => task.dt.Date != now.Date && now - task.dt > rest);
        foreach (var task in rested) (task.score, task.progress) = (0, Nothing);
        if (daily.Where(task => task.dt.Date == now.Date).MaxBy(static task => task.dt) is { } present) return present;
        if (rested.Length == 0) return null;
        var chosen = Chance.OneOf(rested);
        chosen.dt = now.Date;
        Report(chosen);                                  // or the next start would draw another one
        return chosen;
    }
}
