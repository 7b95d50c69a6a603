using Vantor.Game;

namespace Vantor.Server;

/// <summary>A step of the career.</summary>
/// <param name="Limit">The highest rating of this rank.</param>
/// <param name="HallOfFame">The same above the ordinary table, or 0.</param>
/// <param name="Reward">What is paid for passing it.</param>
public sealed record Rank(int Limit, int HallOfFame, FastInventarCnt Reward)
{
    /// <summary>The rating by which its reward is claimed.</summary>
    public int Passed => (HallOfFame > 0 ? HallOfFame : Limit) + 1;
}
