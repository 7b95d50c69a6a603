using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A box in a map: a camera that follows somebody out of it stays behind, so that nobody sees where the world ends.</summary>
public sealed class CamLimiter : Component
{
    public static CamLimiter? instance { get; private set; }

    BoxCollider? ownerCollider;

    /// <summary>The place to look at instead of the followed one: the nearest within the box, as high as it was.</summary>
    public Vector3 Limit(Vector3 followed)
    {
        if (ownerCollider is null) return followed;
        var (min, max) = (ownerCollider.Bounds.Min, ownerCollider.Bounds.Max);
        return new Vector3(Math.Clamp(followed.X, min.X, max.X), followed.Y, Math.Clamp(followed.Z, min.Z, max.Z));
    }

    protected override void OnCreate()
    {
        instance = this;
        ownerCollider = Object.Get<BoxCollider>();
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }
}
