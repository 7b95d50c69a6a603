namespace Vantor.Game;

/// <summary>How much experience makes a level. Levels count from 0 here.</summary>
public static class Levels
{
    public const int Highest = 100;

    /// <summary>The experience needed to be at a level.</summary>
    public static int Experience(int level)
    {
        var reached = Math.Max(level, 0);
        return (int)MathF.Round(700f * reached + 300f * Square(reached - 2) + 2000f * Square(reached - 20) + 4000f * Square(reached - 40));
    }

    public static int Of(int experience, int highest = Highest)
    {
        var level = 0;
        while (level < highest && Experience(level + 1) <= experience) level++;
        return level;
    }

    static float Square(int above) => above > 0 ? (float)above * above : 0;
}
