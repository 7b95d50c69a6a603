namespace Vantor.Game;

/// <summary>What a box of blocks does when it is switched.</summary>
public enum AAType { doorVertical, doorHorizontal, lift, forceField }
