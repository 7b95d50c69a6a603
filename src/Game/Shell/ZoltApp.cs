namespace Vantor.Game;

/// <summary>What kind of machine the game runs on.</summary>
public static class ZoltApp
{
    /// <summary>The name that the game server knows: every desktop is one to it.</summary>
    public const string platform = "WindowsPlayer";

    public static PlatformType detectPlatform() => PlatformType.PC;
}
