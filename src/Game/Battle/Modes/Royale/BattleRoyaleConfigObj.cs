namespace Vantor.Game;

/// <summary>How a battle royale begins, and what each place in it is worth.</summary>
public sealed class BattleRoyaleConfigObj : GameTypeConfigObj
{
    /// <summary>Seconds in which everybody chooses where he lands, and in which nobody is hurt afterwards.</summary>
    public float landingTime = 15, safeTime = 13;

    /// <summary>
    /// How many zones of interest lie along each side when a player is alone among bots. Only bots that landed near his zone come, and all come for him:
    /// with larger zones two or three stand around him when he can be hurt again. For several players zones must stay larger than what one sees, or
    /// avatars at their edges vanish.
    /// </summary>
    public int zonesAlone = 24;

    /// <summary>Bots out of sight are brought nearer to the player by this share of the way.</summary>
    public float offsetSpawnPoint = 0.2f;

    /// <summary>For so many seconds bots only have pistols.</summary>
    public float pistolsTime = 35;

    /// <summary>
    /// How bots fall that nobody sees: the seconds before the first one, the seconds between two, and how many bots stay to be met.
    /// </summary>
    public readonly record struct HiddenDeaths(float delay, float minTimeWait, float maxTimeWait, int numLiveBots);

    public HiddenDeaths hiddenDeaths = new(25, 5, 12, 7);

    /// <summary>By place, the first one first: what it does to the rating, and the money that it brings.</summary>
    public int[] ratings = [], money = [];
}
