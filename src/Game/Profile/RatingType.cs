namespace Vantor.Game;

public enum RatingType { silver = 1, gold, diamond }
