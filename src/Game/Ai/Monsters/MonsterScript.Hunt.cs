using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Whom a monster is after. Only the client that runs it decides.
partial class MonsterScript
{
    const float TurnSpeed = 5, LeastMove = 0.1f;

    protected MonsterBhv monsterBhv;

    /// <summary>Blocks a second: as a rule, and for a moment after a hit that the monster took or dealt.</summary>
    public float runSpeed = 5, slowSpeed = 2;

    /// <summary>The monster notices a foe who is at most this far away and this many degrees off its way.</summary>
    public float angryDist = 50, viewAngle = 60;

    public float searchTargetDeltaTime = 0.5f;

    /// <summary>The monster notices everybody whom it can reach.</summary>
    bool isAngry;

    protected Pawn? targetPlayer;

    /// <summary>The last player who has hurt it.</summary>
    Pawn? _attacker;

    float nextSearchTargetTime;

    protected float nextThink;

    /// <summary>The time until which it walks slowly: a hit, or its own blow, holds it up.</summary>
    protected float nextMoveTime;

    /// <summary>What a kind of monster does now and then besides hunting.</summary>
    protected virtual void Think(BattleControllerScript battle) { }

    protected virtual void UpdateMonsterAttack(BattleControllerScript battle)
    {
        if (monsterBhv is MonsterBhv.idle or MonsterBhv.attackWalk && Time.Now > nextSearchTargetTime) Search(battle);
        if (!targetPlayer.IsAlive) targetPlayer = null;
        if (monsterBhv == MonsterBhv.attackShoot) mover.Stop();
        else if (targetPlayer is { } followed) mover.WalkingFollowTarget(followed.Transform.Position, false);
        if (ClosedDoorAhead() is { } door)
        {
            Strike(door);
            return;
        }
        if (monsterBhv == MonsterBhv.attackWalk) Approach();
        if (monsterBhv == MonsterBhv.attackHit) Attack();
    }

    void Search(BattleControllerScript battle)
    {
        nextSearchTargetTime = Time.Now + searchTargetDeltaTime;
        var (nearest, best) = FindNearest(battle);
        if (_attacker is { IsAlive: true, dead: false } attacker && mover.IsReachable(attacker.Transform.Position))
        {
            if (DistanceTo(attacker) < 2 * best) nearest = attacker;
        }
        else _attacker = null;
        if (nearest is null) return;             // it stays with the last one
        (targetPlayer, monsterBhv) = (nearest, MonsterBhv.attackWalk);
    }

    (Pawn? Nearest, float Distance) FindNearest(BattleControllerScript battle)
    {
        Pawn? nearest = null;
        var best = float.MaxValue;
        foreach (var entry in battle.playersInfo)
        {
            if (entry.ps is not { IsAlive: true, dead: false } avatar || !mover.IsReachable(avatar.Transform.Position)) continue;
            var distance = DistanceTo(avatar);
            if (distance < best && (isAngry || Notices(avatar, distance))) (nearest, best) = (avatar, distance);
        }
        return (nearest, best);
    }

    bool Notices(Pawn other, float distance) =>
        distance < angryDist && Angles.Between(other.Transform.Position - Transform.Position, Transform.Forward) < viewAngle;

    protected float DistanceTo(Pawn other) => Vector3.Distance(other.Transform.Position, Transform.Position);

    void Approach()
    {
        mover.SetPathFinderParams(Time.Now < nextMoveTime ? slowSpeed : runSpeed);
        if (targetPlayer is null) return;
        if (targetPlayer.dead) monsterBhv = MonsterBhv.idle;
        else if (Reaches(targetPlayer)) monsterBhv = MonsterBhv.attackHit;
    }

    /// <summary>Turns towards its target, unless that stands at its very feet.</summary>
    void Face()
    {
        const float atItsFeet = 0.5f;
        var way = targetPlayer is { dead: false } target && DistanceTo(target) > atItsFeet ? target.Transform.Position - Transform.Position : mover.moveDirection;
        if ((way with { Y = 0 }).Length() < LeastMove || mover.moveDirection.Length() > slowSpeed / 2) return;         // while it walks it looks ahead
        var yaw = Transform.WorldAngles.Y;
        Transform.Rotation = Angles.Rotation(0, yaw + Angles.Difference(yaw, Angles.YawOf(way)) * Math.Clamp(Time.Delta * TurnSpeed, 0, 1));
    }
}
