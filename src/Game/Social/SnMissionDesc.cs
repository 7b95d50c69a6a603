namespace Vantor.Game;

/// <summary>Something to do for the game among friends, such as inviting one.</summary>
/// <param name="id">Counts from 1.</param>
/// <param name="url">The page where it is done.</param>
public readonly record struct SnMissionDesc(int id, string name, string url = "");
