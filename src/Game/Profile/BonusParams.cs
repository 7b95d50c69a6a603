namespace Vantor.Game;

/// <summary>Something done often enough in a battle that brings experience.</summary>
public sealed record BonusParams(string name, int experience, BonusVariableType bonusVariable, int needForGetBonus, bool trigger);
