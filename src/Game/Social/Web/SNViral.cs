namespace Vantor.Game;

/// <summary>The pictures that go with posts, in lists by the number of what is told of; an empty list posts nothing.</summary>
public sealed record SNViral
{
    public string[] rank { get; init; } = [];
    public string[] weapon { get; init; } = [];
    public string[] item { get; init; } = [];
    public string[] spec { get; init; } = [];
    public string[] skin { get; init; } = [];
    public string[] hat { get; init; } = [];
    public string mission_passed { get; init; } = "";
    public string inviteImage { get; init; } = "";

    /// <summary>The page of the community.</summary>
    public string group_url { get; init; } = "";

    /// <summary>The page of those who play best.</summary>
    public string rankTable { get; init; } = "";
}
