namespace Vantor.Server;

/// <summary>What has become of a war, by the numbers that are stored.</summary>
enum WarState
{
    Running = 0,

    /// <summary>Both ratings have changed by it.</summary>
    Credited = 1,

    /// <summary>It ended and counts nothing.</summary>
    Void = 2,
}
