namespace Vantor.Game;

/// <summary>The ends of the range of <see cref="Vantor.Engine.Screen.Quality"/>.</summary>
public static class ZoltQuality
{
    public const int LOW = 0, HI = 2;
}
