namespace Vantor.Game;

/// <summary>The page around the game, and the social networks that may show it; empty where there are none.</summary>
public sealed record NetworkSettings
{
    /// <summary>Where the page takes the game's calls.</summary>
    public string HostPage { get; init; } = "";

    public NetworkPlace Vk { get; init; } = new();
    public NetworkPlace Ok { get; init; } = new();
    public NetworkPlace Fb { get; init; } = new();
    public NetworkPlace Mm { get; init; } = new();

    /// <summary>What VK shows on its players' walls.</summary>
    public SNViral VkWall { get; init; } = new();
}
