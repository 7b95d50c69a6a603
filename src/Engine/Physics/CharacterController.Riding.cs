using System.Numerics;

namespace Vantor.Engine;

public sealed partial class CharacterController
{
    const float FarthestRide = 2;        // ground that went farther in one go has jumped and takes nobody along
    const float Weight = 80;             // of a figure that leans against a crate

    [Fresh] Collider? ground;
    int groundVersion;
    Vector3 groundPoint, groundPointInWorld;   // where it stands, in the ground's own space and as it was in the world
    Vector3 leftAt;

    void StayOn(Collider collider, Vector3 point)
    {
        ground = collider;
        groundVersion = collider.Transform.Version;
        groundPoint = collider.Transform.PointToLocal(point);
        groundPointInWorld = point;
    }

    /// <summary>Goes along with the ground and out of the way of what moves; also for a figure that does not walk at present.</summary>
    internal void Yield(bool pushed)
    {
        Ride();
        if (!pushed) return;
        SetOut(default);
        MakeRoom();
        Arrive();
    }

    void Ride()
    {
        if (ground is null) return;
        if (!ground.IsAlive || !ground.Running || Transform.Position != leftAt)
        {
            ground = null;
            return;
        }
        if (ground.Transform.Version == groundVersion) return;
        var way = ground.Transform.PointToWorld(groundPoint) - groundPointInWorld;
        groundVersion = ground.Transform.Version;
        groundPointInWorld += way;
        if (way == default) return;
        if (way.LengthSquared() > FarthestRide * FarthestRide)
        {
            ground = null;
            return;
        }
        SetOut(way);
        Go(new Vector3(0, way.Y, 0), out _);
        Slide(way with { Y = 0 });
        Arrive();
    }

    /// <summary>Leans against a loose thing: the heavier it is, the slower it goes.</summary>
    void Push(in Contact contact, Vector3 direction)
    {
    }
}
