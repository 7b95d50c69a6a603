using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Walks a monster along the ways of the map, beside the others, and remembers where no way leads.</summary>
public class NavAgentMoveScript : Component, IMonsterMoveScript
{
    const float LeastNews = 0.5f, MostNews = 10;         // so far a target goes before a new way is sought
    const float ForgetsAfter = 10, SamePlace = 3, StopsShort = 1.5f;
    const float RoomToLand = 10;
    const float BetweenTries = 1;                        // for whoever has given up his way, as behind others who stand at its end

    static readonly Vector3 nowhere = new(0, short.MinValue, 0);

    Vector3 _lastTargetPos = nowhere, _badTarget = nowhere;
    float _batTargetTime, nextTry;

    NavigationAgent agent => field ??= Object.Get<NavigationAgent>() ?? throw new InvalidOperationException($"'{Object.Name}' has no agent to walk it.");

    public Vector3 moveDirection => agent.Velocity;

    public Vector3? NextCorner => agent.NextCorner;

    public void SetPathFinderParams(float runSpeed) => agent.Speed = runSpeed;

    public void WalkingFollowTarget(Vector3 target, bool recalculation)
    {
        agent.Stopped = false;
        var news = Math.Clamp(0.1f * Vector3.Distance(Transform.Position, target), LeastNews, MostNews);
        if (Vector3.Distance(_lastTargetPos, target) < news && (agent.HasPath || Time.Now < nextTry)) return;
        (_lastTargetPos, nextTry) = (target, Time.Now + BetweenTries);
        agent.Destination = target;
        if (Vector3.Distance(agent.Destination, target) > StopsShort) (_badTarget, _batTargetTime) = (target, Time.Now + ForgetsAfter);
    }

    public void Stop() => agent.Stopped = true;

    public void Slave() => agent.Enabled = false;

    public void SetPosition(Vector3 place)
    {
        if (Navigation.Nearest(place, RoomToLand) is not { } ground) return;
        agent.Warp(ground);
        _lastTargetPos = nowhere;
    }

    public bool IsReachable(Vector3 place) => Time.Now > _batTargetTime || Vector3.Distance(_badTarget, place) >= SamePlace;
}
