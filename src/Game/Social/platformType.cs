namespace Vantor.Game;

/// <summary>What kind of client this is. A desktop window plays the part of a phone.</summary>
public enum platformType { editor = 0, pcStore = 1, mobile = 6, web = 7 }
