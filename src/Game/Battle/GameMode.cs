namespace Vantor.Game;

public enum GameMode { shooter, cooperative, teams }
