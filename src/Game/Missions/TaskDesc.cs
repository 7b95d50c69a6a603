namespace Vantor.Game;

/// <summary>Something to do in battles or in the menu, and what it pays.</summary>
public sealed class TaskDesc
{
    const int AllThreePaid = 0b111;

    public int id;
    public int order;
    public string title = "";

    /// <summary>Above 0 the task is done; of <see cref="TaskType.daily3"/> a bit for each part that was paid.</summary>
    public int score;

    /// <summary>The story it belongs to.</summary>
    public int grp_id;

    public TaskType type;

    /// <summary>Numbers and texts whose meaning the type gives; the first is the goal.</summary>
    public object?[] config = [];

    /// <summary>How far the player has come, the same way.</summary>
    public object?[] progress = [];

    public int gold, money;
    public Dictionary<BonusDesc, int> bonus = [];
    public string ico = "";

    /// <summary>The parts of a daily task.</summary>
    public SubTaskDesc[] subtasks => field ??= [.. config.OfType<string>().Select(SubTaskDesc.Parse)];

    /// <summary>By the clock on the wall: when it was last offered or scored.</summary>
    public DateTime dt;

    /// <summary>Takes its turn as the task of the day.</summary>
    public bool daily;

    public FastInventarCnt[] bonusFic => field ??= FastInventarCnt.FromBonus(bonus);

    /// <summary>How far the player has come, and how far he has to.</summary>
    public int reached => TryConvert.ToInt32(progress.ElementAtOrDefault(0));

    public int goal => TaskBox.Goal(type, config);

    /// <summary>The goal is reached, whether or not it was paid.</summary>
    public bool isFinished => !daily && progress.Length > 0 && reached >= goal;

    /// <summary>A reward waits to be taken.</summary>
    public bool canClaim => type == TaskType.daily3 ? subtasks.Index().Any(part => CanClaim(part.Index)) : isFinished && score < 1;

    /// <summary>The reward of that part of a daily task waits to be taken.</summary>
    public bool CanClaim(int part) => (score & 1 << part) == 0 && TryConvert.ToInt32(progress.ElementAtOrDefault(part)) >= subtasks[part].target;

    public bool isCompleted => type == TaskType.daily3 ? (score & AllThreePaid) == AllThreePaid : score > 0;
}
