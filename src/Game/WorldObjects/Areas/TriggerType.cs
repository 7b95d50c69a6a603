namespace Vantor.Game;

public enum TriggerType { on_off, on, off, teleport, exit, onByTime, period }
