namespace Vantor.Game;

/// <summary>Addresses that the game's buttons open; an empty one opens nothing.</summary>
public sealed record WebPages
{
    /// <summary>Where the game is found, rated and updated.</summary>
    public string Store { get; init; } = "";

    public string Community { get; init; } = "";
    public string Publisher { get; init; } = "";
    public string Partner { get; init; } = "";

    /// <summary>The six buttons of the communities.</summary>
    public string[] Links { get; init; } = [];
}
