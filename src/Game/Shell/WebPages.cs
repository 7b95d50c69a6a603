namespace Vantor.Game;

/// <summary>Addresses that the game's buttons open; an empty one opens nothing.</summary>
public sealed record WebPages
{
    /// <summary>Where the game is found, rated and updated.</summary>
    public string Store { get; init; } = "";

    public string Community { get; init; } = "";
    public string Publisher { get; init; } = "";
    public string Partner { get; init; } = "";

    /// <summary>The addresses behind the six buttons of the communities, separated by blanks.</summary>
    public string Links { get; init; } = "";
}
