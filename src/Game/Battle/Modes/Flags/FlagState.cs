namespace Vantor.Game;

public enum FlagState { onBase, captured, dropped }
