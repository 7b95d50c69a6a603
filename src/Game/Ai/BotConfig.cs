using Vantor.Engine;

namespace Vantor.Game;

/// <summary>How many bots there are, what they are called, how well they shoot and how much they bear.</summary>
public sealed class BotConfig : IAsset
{
    /// <summary>The share of the bots, in percent, that have this health.</summary>
    public readonly record struct HealthStruct(int health, int procent);

    // ---- how far their shots stray, in degrees: less is harder ----

    public float botMinAccuracy = 0.01f, botMaxAccuracy = 10;

    /// <summary>How far a new bot's shots stray, on the other side and on the player's own.</summary>
    public float enemyMinAccuracy = 8, friendMinAccuracy = 3;

    /// <summary>The share by which a rank, a kill or a death makes a bot's shots stray more or less.</summary>
    public float enemyAccuracyPrc = 0.1f;

    // ---- the others ----

    /// <summary>The nicknames that bots get, with "{0}" where a number belongs.</summary>
    public string[] botNames = ["Falcon", "Pixel", "Rook", "Comet", "Biscuit", "Maple"];

    public HealthStruct[] healthStruct = [];

    /// <summary>The most minutes of a battle against bots alone.</summary>
    public float maxOfflineRoundTimeMinutes = 5;

    /// <summary>Seconds before bots take the seats that people leave free.</summary>
    public float botBalanceDelay = 15;

    /// <summary>Bots in a battle without other players.</summary>
    public int maxBotOflain;
}
