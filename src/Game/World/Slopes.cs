using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Half steps make a hillside: figures walk up, and neither a pointer nor a blast ends at the side of one as at a wall.</summary>
static class Slopes
{
    const float Level = 0.5f;                    // from so much of the surface's normal upward on it is ground
    const float HalfStep = 0.55f, Beside = 0.05f;
    const float Stride = 0.5f, Step = 1.05f;     // across a corner a stride meets two half steps

    /// <summary>The ground where something was met, or on top of the half step whose side that is. None at a wall.</summary>
    public static Vector3? TopOf(Hit met)
    {
        if (met.Normal.Y > Level) return met.Point;
        var aside = met.Normal * Beside;
        return GroundNear(met.Point - aside, HalfStep) is { } top && GroundNear(met.Point + aside, HalfStep) is { } foot && top.Y - foot.Y < HalfStep ? top : null;
    }

    /// <summary>On the straight way from somebody's feet to that place no step is higher than one can go: it lies neither on a wall nor on a tree.</summary>
    public static bool LeadTo(Vector3 place, Vector3 feet)
    {
        var way = (place - feet) with { Y = 0 };
        var strides = MathF.Ceiling(way.Length() / Stride);
        var ground = feet.Y;
        for (var stride = 1; stride <= strides; stride++) ground = GroundNear((feet + way * (stride / strides)) with { Y = ground }, Step)?.Y ?? ground;
        return MathF.Abs(place.Y - ground) < Step;
    }

    /// <summary>The ground under or over a place, no farther from it than that.</summary>
    static Vector3? GroundNear(Vector3 place, float reach) =>
        Physics.Ray(place + new Vector3(0, reach, 0), -Vector3.UnitY, out var met, 2 * reach, GameLayerMask.solid) ? met.Point : null;
}
