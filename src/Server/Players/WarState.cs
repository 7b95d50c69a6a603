namespace Vantor.Server;

/// <summary>What has become of a war, by the numbers that are stored.</summary>
enum WarState
{
    Running = 0,

    /// <summary>Both ratings have changed by it.</summary>
    Credited = 1,

    /// <summary>The war has ended and counts nothing.</summary>
    Void = 2,

    /// <summary>The same as <see cref="Credited"/>, but only by the winner's own word: the other clan hasn't reported yet.</summary>
    FirstClaims = 3, SecondClaims = 4,
}
