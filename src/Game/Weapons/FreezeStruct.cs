namespace Vantor.Game;

/// <summary>Frost that somebody of a team spreads, and how many seconds it lasts.</summary>
public readonly record struct FreezeStruct(int team, float freezeTime);
