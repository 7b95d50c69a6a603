using Vantor.Game;

namespace Vantor.Server;

/// <summary>A task and what it pays.</summary>
/// <param name="Group">Those of one group follow one another; <see cref="TaskBox.Daily"/> has those of which each day brings one.</param>
/// <param name="Params">Numbers and texts whose meaning the type gives.</param>
/// <param name="Gives">Of a daily task one thing for each part, and the rest for all of them.</param>
public sealed record TaskGoods(int Id, int Group, TaskType Type, string Params, FastInventarCnt[] Gives)
{
    public bool IsDaily => Group == TaskBox.Daily;

    public object?[] Goals { get; } = TaskBox.parseTaskParams(Params);
}
