namespace Vantor.Game;

/// <summary>The scenes that the game leads through, as the content registers them. Each battle's map has one more, of its own name.</summary>
public static class SceneNames
{
    /// <summary>The managers, and the way to the menu.</summary>
    public const string Entry = "Entry";

    public const string Menu = "MainMenu";

    /// <summary>Where the players of a room wait for its battle.</summary>
    public const string Lobby = "Lobby";

    /// <summary>What lies over every battle; it is loaded beside the map.</summary>
    public const string Hud = "HUDMob";

    /// <summary>Says why the game cannot go on.</summary>
    public const string Fault = "Empty";

    /// <summary>The map of the first lessons.</summary>
    public const string Tutorial = "tutorial";
}
