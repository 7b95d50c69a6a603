using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A monster that throws something, from afar, at whomever it sees.</summary>
public class ShootMonsterScript : MonsterScript
{
    const float SlowedBy = 1, NextDecision = 2, RoomToThrow = 2;

    /// <summary>Seconds between two throws, their range in blocks, and the damage of each.</summary>
    public float shootDeltaTime = 0.5f, shootDist = 9, shootDamage = 12;

    public float flySpeed = 11;

    public Template? bulletPrefab;

    /// <summary>Where what it throws leaves it.</summary>
    public SceneObject[] shootPointTransform = [];

    Vector3 _realShotPoint;

    static Vector3 BreastOf(Pawn other) => other.Transform.Position + Vector3.UnitY;

    protected override void Think(BattleControllerScript battle)
    {
        if (monsterBhv == MonsterBhv.idle || targetPlayer is not { IsAlive: true } target || shootPointTransform is not [var hand, ..]) return;
        var distance = DistanceTo(target);
        if (distance > shootDist)
        {
            monsterBhv = MonsterBhv.attackWalk;
            return;
        }
        var isHidden = Physics.Ray(hand.Transform.Position, BreastOf(target) - hand.Transform.Position, out _, distance, GameLayerMask.solid);
        monsterBhv = isHidden ? MonsterBhv.attackWalk : MonsterBhv.attackShoot;
        nextThink = Time.Now + NextDecision;
    }

    protected override void UpdateMonsterAttack(BattleControllerScript battle)
    {
        base.UpdateMonsterAttack(battle);
        if (monsterBhv != MonsterBhv.attackShoot) return;
        if (targetPlayer is not { dead: false } target)
        {
            monsterBhv = MonsterBhv.idle;
            return;
        }
        if (Time.Now - lastHitTime <= shootDeltaTime) return;
        lastHitTime = Time.Now;
        Tell(nameof(_CreateShot), Rooms.Receivers.All, BreastOf(target));
    }

    [RoomMessage(From.Owner)]
    void _CreateShot(Vector3 shotPoint)
    {
        if (dead) return;
        _realShotPoint = shotPoint;
        nextMoveTime = Time.Now + SlowedBy;
        anim?.Trigger("IsThrow");
    }

    /// <summary>The clip's hand lets go: every client sees it fly, and the one that runs the monster judges whom it strikes.</summary>
    /// <param name="hand">Its place among the points.</param>
    public void AE_Throw(int hand)
    {
        if (dead || bulletPrefab is null || shootPointTransform.ElementAtOrDefault(hand) is not { } from) return;
        if (Physics.Ray(Transform.Position + Vector3.UnitY, Transform.Forward, out _, RoomToThrow, GameLayerMask.solid)) return;
        var flight = new BulletMessage(this, from.Transform.Position, _realShotPoint) { maxDistance = 2 * shootDist, fatalDistance = 2 * shootDist, flySpeed = flySpeed };
        var thrown = CachedObject.Instantiate(bulletPrefab, flight.shotPoint, Angles.Look(flight.hitPoint - flight.shotPoint));
        thrown.Send(Messages.Charge, new DamageMessage(this, (short)shootDamage, WeaponType.Grenade) { team = MonsterTeam });
        thrown.Send(Messages.Flight, flight);
    }
}
