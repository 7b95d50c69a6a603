namespace Vantor.Game;

public enum PlatformType { Mobile, PC, Web }
