namespace Vantor.Game;

public enum EndGameType { exit, netError, win, lose }
