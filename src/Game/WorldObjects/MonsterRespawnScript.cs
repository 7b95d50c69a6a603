namespace Vantor.Game;

/// <summary>Where monsters come into the map.</summary>
public class MonsterRespawnScript : RespawnPoint
{
    /// <summary>The number of the monster that comes here.</summary>
    public int type;
}
