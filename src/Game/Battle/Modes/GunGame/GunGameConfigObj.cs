namespace Vantor.Game;

/// <summary>The ladder of a gun race, and how long its news stand.</summary>
public class GunGameConfigObj : GameTypeConfigObj
{
    /// <summary>So many weapons of a group, in the order in which one climbs.</summary>
    public readonly record struct Rungs(InventoryScript.WeaponGroup weaponGroup, int count);

    public Rungs[] weapon = [];

    /// <summary>So many victims bring the next weapon.</summary>
    public int killsInRow = 2;

    /// <summary>Seconds.</summary>
    public float knifetime = 4, leadertime = 3, youleadertime = 3;
}
