namespace Vantor.Game;

/// <summary>A case that lists kinds of prizes in place of single ones, and may hold money.</summary>
public sealed class BoxDescObj : CaseDescObj;
