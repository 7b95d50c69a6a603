using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Walks a body with a character controller along the ways of the map, or about at random.</summary>
public class ControllerMoveScript : Component, IMonsterMoveScript
{
    public enum MoveType { None, Fall }

    const float FarTarget = 10;                  // blocks: a target farther away needn't be met exactly
    const float SameFloor = 1, Reach = 0.35f;    // how near a corner of the way counts as reached: in height, and on the ground
    const float ViewAhead = 1.2f, LeastLook = 0.5f, LongestLook = 1.5f;
    const float ShortestWalk = 0.6f, LongestWalk = 1.8f;
    const float BobbingSpeed = 3;

    readonly List<Vector3> path = [];
    int corner;                                  // the number of the next corner of the way
    CharacterController? body;
    float speed, lastRefindPath, avoidTime, nextRandom, fall;
    Vector3 lastTarget, direction, wander;

    public Vector3 moveDirection => direction;

    /// <summary>What others who stand too near add to its way.</summary>
    public Vector3 Push { get; set; }

    public MoveType _moveType { get; private set; }

    bool HasWay => corner < path.Count;

    protected override void OnCreate() => body = Object.Get<CharacterController>();

    public void SetPathFinderParams(float runSpeed) => speed = runSpeed;

    // ---- where to ----

    public void WalkingFollowTarget(Vector3 target, bool recalculation)
    {
        var here = Transform.Position;
        if (Vector3.Distance(here, target) > FarTarget) target += new Vector3(Chance.Between(0, 1), 0, Chance.Between(0, 1));
        if (_moveType == MoveType.None && IsSearchDue(target, recalculation)) FindWay(target);
        if (HasWay) GoAlong(here);
        else Wander(target);
        DoPhysics();
    }

    /// <summary>Walks straight to a place, without looking for a way.</summary>
    public void TranslateTo(Vector3 point)
    {
        Stop();
        direction = Towards(point);
        DoPhysics();
    }

    /// <summary>Walks about: a second or two in each direction, and at once in another one where something is in the way.</summary>
    public void RandomMovement(Vector3 around)
    {
        DropWay();
        Wander(around);
        DoPhysics();
    }

    public void Stop()
    {
        direction = Vector3.Zero;
        DropWay();
    }

    void DropWay()
    {
        path.Clear();
        (corner, lastRefindPath) = (0, 0);
    }

    Vector3 Towards(Vector3 point)
    {
        var way = (point - Transform.Position) with { Y = 0 };
        return way.LengthSquared() < 1e-4f ? Vector3.Zero : Vector3.Normalize(way) * speed;
    }

    // ---- ways ----

    bool IsSearchDue(Vector3 target, bool recalculation)
    {
        if (Zolt.GPS?.refindPathSetings.ElementAtOrDefault(recalculation ? 1 : 0) is not { refindPathPeriod: > 0 } rules) rules = new(0.5f, 1, 1);
        if (Time.Now - lastRefindPath <= rules.refindPathPeriod) return false;
        return !HasWay || Vector3.Distance(lastTarget, target) >= rules.distanceToOldTargetPosition
            || Vector3.Distance(Transform.Position, target) <= rules.distanceToMyPosition;
    }

    /// <summary>Without a way it keeps to the last one. The searches of many fall into different frames.</summary>
    void FindWay(Vector3 target)
    {
        lastTarget = target;
        lastRefindPath = Time.Now - Chance.Between(0, 0.2f);
        if (Navigation.Path(Transform.Position, target, path, jumps: false)) corner = 0;
    }

    void GoAlong(Vector3 here)
    {
        if (avoidTime < Time.Now) LookAhead(here);
        var next = path[corner] - here;
        direction = Towards(path[corner]);
        var reach = MathF.Max(Reach, speed * Time.Delta);
        if (MathF.Abs(next.Y) < SameFloor && (next with { Y = 0 }).Length() < reach) corner++;
    }

    /// <summary>The way leads around all walls, but not around others who stand on it: it gives way to a side.</summary>
    void LookAhead(Vector3 here)
    {
        avoidTime = Time.Now + Chance.Between(LeastLook, LongestLook);
        var eye = here + new Vector3(0, 1, 0);
        if (!Physics.Ray(eye, direction, out var hit, ViewAhead, GameLayerMask.player | GameLayerMask.this_player)) return;
        var aside = Vector3.Transform(hit.Normal with { Y = 0 }, Angles.Rotation(0, Chance.Next(-80, 80)));
        path.Insert(corner, Navigation.Within(here, here + aside * 1.5f));
    }

    // ---- without a way ----

    void Wander(Vector3 around)
    {
        var isStuck = body is { HitSides: true } && body.Velocity.Length() < speed / 2;
        if (nextRandom < Time.Now || isStuck)
        {
            nextRandom = Time.Now + Chance.Between(ShortestWalk, LongestWalk);
            wander = Towards(around + new Vector3(Chance.Next(-4, 5), 0, Chance.Next(-4, 5)));
            if (isStuck || wander == Vector3.Zero) wander = Vector3.Transform(Vector3.UnitZ * speed, Angles.Rotation(0, Chance.Next(360)));
        }
        direction = wander;
    }

    // ---- the step ----

    void DoPhysics()
    {
        if (body is null) return;
        direction.Y = VerticalSpeed(Zolt.WHS?.GetCubePhysType(Transform.Position + new Vector3(0, 0.2f, 0)) ?? CubePhys.air);
        body.Move((direction + Push) * Time.Delta);
        _moveType = body.Grounded ? MoveType.None : MoveType.Fall;
    }

    float VerticalSpeed(CubePhys around)
    {
        if (around == CubePhys.water)
        {
            fall = 0;
            return BobbingSpeed * MathF.Sin(Time.Now * MathF.PI);
        }
        fall = body is { Grounded: true } || around == CubePhys.ledder ? 0 : fall + (Zolt.BCS?.gravity ?? 0) * Time.Delta;
        return around == CubePhys.ledder ? speed / 2 : fall;
    }
}
