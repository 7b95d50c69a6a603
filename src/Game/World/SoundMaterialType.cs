namespace Vantor.Game;

/// <summary>What is struck.</summary>
public enum SoundMaterialType { ground, wood, metal, stone, glass, water }
