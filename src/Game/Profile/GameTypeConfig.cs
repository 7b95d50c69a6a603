namespace Vantor.Game;

/// <summary>The rules of a game type that menus and battles share.</summary>
public struct GameTypeConfig
{
    public GameType gametype;
    public float damegeDelay;

    /// <summary>Seconds.</summary>
    public int gameMaxTime;

    public GameTypeConfigObj? config;

    /// <summary>Read by nothing: every type is open to everybody.</summary>
    public int needLevel;

    public int playersMax;
}
