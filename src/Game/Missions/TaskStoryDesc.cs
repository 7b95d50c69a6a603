namespace Vantor.Game;

/// <summary>Tasks that follow one another.</summary>
public readonly record struct TaskStoryDesc(int grp_id, TaskDesc[] story);
