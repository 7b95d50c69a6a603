namespace Vantor.Game;

/// <summary>Two clans against each other, and their ratings after it.</summary>
public static class GTClanWar
{
    const float MostGain = 30, Tenfold = 400;

    /// <summary>What becomes of a clan's rating; the game server reckons the same.</summary>
    /// <param name="Ra">The clan's own before the war, and <paramref name="Rb"/> the other's.</param>
    /// <param name="lsa">Points ahead.</param>
    public static int calcRating(int Ra, int Rb, int lsa)
    {
        var result = (Math.Sign(lsa) + 1) / 2f;
        var expected = 1 / (MathF.Pow(10, (Rb - Ra) / Tenfold) + 1);
        return (int)MathF.Round(Ra + MostGain * (result - expected));
    }
}
