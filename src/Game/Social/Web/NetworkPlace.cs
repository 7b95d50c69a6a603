namespace Vantor.Game;

/// <summary>One social network: where it is reached and what the game is there.</summary>
public sealed record NetworkPlace
{
    /// <summary>The name of a method follows it.</summary>
    public string Api { get; init; } = "";

    /// <summary>The path of a person's page follows it.</summary>
    public string Site { get; init; } = "";

    /// <summary>The page of the game's community there.</summary>
    public string Group { get; init; } = "";

    /// <summary>The game's number there. Only a server needs it, to check who comes from VK.</summary>
    public string App { get; init; } = "";

    /// <summary>
    /// The game's own secret, with which it signs what it asks. A server needs those of VK and OK: with them these sign who somebody is, and
    /// no player may know them.
    /// </summary>
    public string Key { get; init; } = "";
}
