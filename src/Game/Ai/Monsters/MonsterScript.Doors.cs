using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Doors that somebody has closed before it: it knows its way through them, and strikes them until they give way.
partial class MonsterScript
{
    /// <summary>The distance at which it stops before a door.</summary>
    const float BeforeDoor = 0.9f;

    /// <summary>The closed door that bars the monster's way; none where the way is free.</summary>
    DoorScript? ClosedDoorAhead()
    {
        var way = (mover.NextCorner ?? Transform.Position) - Transform.Position;
        way.Y = 0;
        return way == Vector3.Zero ? null : DoorScript.ClosedAt(Transform.Position + Vector3.Normalize(way) * BeforeDoor);
    }

    void Strike(DoorScript door)
    {
        mover.Stop();
        if (Time.Now - lastHitTime <= hitDeltaTime) return;
        lastHitTime = Time.Now;
        Tell(nameof(_CreateHit), Receivers.All);
        door.MonsterHit(Transform.Position);
    }
}
