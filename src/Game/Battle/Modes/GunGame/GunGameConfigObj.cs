namespace Vantor.Game;

/// <summary>The ladder of a gun race, and how long its news stand.</summary>
public class GunGameConfigObj : GameTypeConfigObj
{
    /// <summary>How many weapons of a group the ladder has, in the order in which players climb it.</summary>
    public readonly record struct Rungs(InventoryScript.WeaponGroup weaponGroup, int count);

    public Rungs[] weapon = [];

    /// <summary>How many victims bring the next weapon.</summary>
    public int killsInRow = 2;

    /// <summary>Seconds.</summary>
    public float knifetime = 4, leadertime = 3, youleadertime = 3;
}
