namespace Vantor.Game;

/// <summary>How the players of a room came together.</summary>
public enum SubGameType { auto, squad, closed, botpve, botbalance }
