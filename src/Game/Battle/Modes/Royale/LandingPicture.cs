using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The map on which everybody chooses where he lands: its middle is the world's. Rooms know places by their point on it.</summary>
public static class LandingPicture
{
    /// <summary>Units of the screen, and the blocks that it spans from west to east and from south to north.</summary>
    public const int Side = 500, Width = 315, Depth = 300;

    /// <summary>The side of the square in which a player who chooses no place lands.</summary>
    const int Selection = 240;

    /// <summary>From the middle of the picture to blocks from the middle of the world.</summary>
    public static Vector3 calculatePositionResp(Vector2 tp) => new(tp.X / Side * Width, 0, tp.Y / Side * Depth);

    public static Vector2 GetRandomPos() => new(Chance.Between(-Selection / 2, Selection / 2), Chance.Between(-Selection / 2, Selection / 2));

    /// <summary>What somebody says of himself: a point beyond the picture is held at its edge.</summary>
    public static Vector2 Within(Vector3 told) =>
        new(Math.Clamp(float.IsFinite(told.X) ? told.X : 0, -Side / 2, Side / 2), Math.Clamp(float.IsFinite(told.Y) ? told.Y : 0, -Side / 2, Side / 2));
}
