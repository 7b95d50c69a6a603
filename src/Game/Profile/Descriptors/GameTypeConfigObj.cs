using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The tuning of one game mode.</summary>
public class GameTypeConfigObj : IAsset
{
    /// <summary>Together with <see cref="ratingMin"/> the most that one battle changes a rating.</summary>
    public int ratingBase;

    public float ratingMin = 5;

    /// <summary>Each place for loot refills itself; otherwise the game type does it.</summary>
    public bool localRespLoot;

    /// <summary>Seconds.</summary>
    public float nextLookDelay = 30;

    // ---- read by nothing ----

    /// <summary>How many pickups are kept on the map.</summary>
    public int respAmmoCount = 1, respHealthCount = 1;
}
