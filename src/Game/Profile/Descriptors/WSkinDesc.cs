namespace Vantor.Game;

/// <summary>A skin or module as one weapon is offered it.</summary>
public readonly record struct WSkinDesc(WSkinDescObj obj, int price);
