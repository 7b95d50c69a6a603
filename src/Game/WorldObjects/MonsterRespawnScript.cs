namespace Vantor.Game;

/// <summary>Where monsters come into the map.</summary>
public class MonsterRespawnScript : RespawnPoint
{
    /// <summary>The monster's number.</summary>
    public int type;
}
