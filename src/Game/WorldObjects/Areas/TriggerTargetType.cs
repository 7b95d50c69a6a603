namespace Vantor.Game;

/// <summary>What a wire leads to.</summary>
public enum TriggerTargetType { noTarget, AA, trigger, item, coords }
