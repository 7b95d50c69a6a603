namespace Vantor.Game;

public static class LocaleTypes
{
    public const string Unknown = "Unknown", EN = "en_US", RU = "ru_RU";
}
