namespace Vantor.Game;

/// <summary>What a watched video pays, and what is free now and then.</summary>
public readonly record struct RevarderVideoConfig(IReadOnlyList<FastInventarCnt> fis, IReadOnlyList<FastInventarCnt> free);
