namespace Vantor.Game;

/// <summary>Puts the players of a lobby onto two sides of about the same strength.</summary>
public static class TeamBalance
{
    const int Red = TeamControllerBase.Red, Blue = TeamControllerBase.Blue;

    /// <summary>The strongest face those who have chosen a side already, the others take turns, and an odd one joins the weaker side.</summary>
    /// <param name="ratings">Of those without a side.</param>
    /// <param name="moreReds">So many more have chosen red than blue.</param>
    /// <returns>A side for each of them.</returns>
    public static int[] Share(IReadOnlyList<int> ratings, int moreReds)
    {
        var sides = new int[ratings.Count];
        var redIsAhead = 0;
        foreach (var (place, player) in Enumerable.Range(0, ratings.Count).OrderByDescending(player => ratings[player]).Index())
        {
            var isOddOne = place == ratings.Count - 1 && place % 2 == 0;
            var weaker = redIsAhead >= 0 ? Blue : Red;
            var side = moreReds > 0 ? Blue
                : moreReds < 0 ? Red
                : isOddOne ? weaker
                : place % 2;
            moreReds -= Math.Sign(moreReds);
            redIsAhead += Math.Max(1, ratings[player]) * (side == Red ? 1 : -1);
            sides[player] = side;
        }
        return sides;
    }

    /// <summary>One side has two more than the other, even if all who are free to choose joined that.</summary>
    public static bool IsLopsided(int reds, int blues, int free) => Math.Abs(reds - blues) - free > 1;
}
