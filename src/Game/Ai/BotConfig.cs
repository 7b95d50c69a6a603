using Vantor.Engine;

namespace Vantor.Game;

/// <summary>How many bots there are, and how well they shoot.</summary>
public sealed class BotConfig : IAsset
{
    /// <summary>The most minutes of a battle against bots alone.</summary>
    public float maxOfflineRoundTimeMinutes = 5;

    /// <summary>Bots in a battle without other players.</summary>
    public int maxBotOflain;
}
