using System.Numerics;

namespace Vantor.Game;

/// <summary>Reckons how something must be thrown to come down at a place.</summary>
public static class Ballistics
{
    const float Gravity = 9.81f;

    /// <summary>The velocity of a throw at 45° that comes down at a place. One that lies too high for that is thrown at as if it lay lower.</summary>
    public static Vector3 At45(Vector3 from, Vector3 to)
    {
        var (way, distance, rise) = Split(from, to);
        if (distance < 0.1f) return Vector3.Zero;
        var speed = MathF.Sqrt(Gravity * distance * distance / MathF.Max(distance - rise, distance / 2));
        return Vector3.Normalize(way + Vector3.UnitY) * speed;
    }

    /// <summary>The flat one of the two ways on which something of this speed comes down there; none if it is too far.</summary>
    public static Vector3? Direction(Vector3 from, Vector3 to, float speed)
    {
        var (way, distance, rise) = Split(from, to);
        if (distance < 0.1f) return null;
        var square = speed * speed;
        var root = square * square - Gravity * (Gravity * distance * distance + 2 * rise * square);
        if (root < 0) return null;
        var slope = (square - MathF.Sqrt(root)) / (Gravity * distance);
        return Vector3.Normalize(way + Vector3.UnitY * slope);
    }

    static (Vector3 Way, float Distance, float Rise) Split(Vector3 from, Vector3 to)
    {
        var level = (to - from) with { Y = 0 };
        var distance = level.Length();
        return (distance > 0 ? level / distance : Vector3.Zero, distance, to.Y - from.Y);
    }
}
