using System.Numerics;

namespace Vantor.Engine;

public sealed partial class CharacterController
{
    const float FarthestRide = 2;        // ground that went farther in one go has jumped and takes nobody along
    const float Weight = 80;             // of a figure, when it leans against a crate or is run into

    static readonly List<CharacterController> all = [];

    [Fresh] Collider? ground;
    int groundVersion;
    Vector3 groundPoint, groundPointInWorld;   // where it stands, in the ground's own space and as it was in the world
    Vector3 leftAt;
    float pace;                          // how fast it walks at present

    void StayOn(Collider collider, Vector3 point)
    {
        ground = collider;
        groundVersion = collider.Transform.Version;
        groundPoint = collider.Transform.PointToLocal(point);
        groundPointInWorld = point;
    }

    private protected override void Join()
    {
        if (detectsCollisions) base.Join();
        all.Add(this);
    }

    private protected override void Leave()
    {
        all.Remove(this);
        base.Leave();
    }

    /// <summary>The figure steps aside for slabs, doors and cars; a light thing such as a grenade bounces off it.</summary>
    internal static bool YieldsTo(Collider other) => other.Body is not { Kinematic: false, Mass: < Weight };

    /// <summary>Figures go along with their ground and out of the way of slabs and doors, also those that don't walk at present.</summary>
    internal static void YieldTo(List<Collider> moved)
    {
        foreach (var figure in all)
        {
            figure.Ride();
            foreach (var collider in moved)
            {
                if (!collider.worldBounds.Touches(figure.Bounds) || !YieldsTo(collider)) continue;
                figure.SetOut(default);
                figure.MakeRoom(default);
                figure.Arrive();
                break;
            }
        }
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

    /// <summary>Leans against a loose thing: the heavier it is, the slower it goes. A car doesn't notice it.</summary>
    void Push(in Contact contact, Vector3 direction)
    {
        if (contact.Collider.Body is not { Kinematic: false, Mass: < Weight } body) return;
        var wanted = pace * Weight / (Weight + body.Mass);
        var present = Vector3.Dot(body.Velocity, direction);
        if (present < wanted) body.ChangeVelocity(direction * (wanted - present));
    }
}
