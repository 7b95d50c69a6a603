namespace Vantor.Game;

/// <summary>A quick slot as other players see it: for a weapon also what is installed on it, -1 for nothing.</summary>
public readonly record struct FastInventarExt(FastInventar fi, int[]? ext);
