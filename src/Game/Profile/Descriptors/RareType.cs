namespace Vantor.Game;

/// <summary>How rare something is.</summary>
public enum RareType { standart = 0, rare = 2, legendary = 4, secret = 9 }
