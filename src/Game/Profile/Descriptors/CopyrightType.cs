namespace Vantor.Game;

public enum CopyrightType { none = 0, looklike = 1, special = 7 }
