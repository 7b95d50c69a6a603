using System.Collections;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// How a shot leaves the weapon: one bullet, or several in a pattern. Every client that sees the shot runs this; who is hurt, the bullet
// decides.
partial class WeaponScript
{
    const float PointBlank = 0.5f;

    /// <summary>The templates of its bullets: as foes see them, and as friends do.</summary>
    public Template? bulletGoPrefab, bulletGoBluePrefab;

    /// <summary>False as long as the last shot keeps the weapon busy.</summary>
    public virtual bool canShoot() => true;

    /// <param name="hitPoint">where the shot goes, at the end of its range</param>
    public virtual void WeaponShot(Template? bullet, Vector3 hitPoint, DamageMessage dm)
    {
        PlayShot();
        Flash();
        if (owner is { shotPoint: { } from } && bullet is not null) CreateBullet(bullet, from, hitPoint, dm);
    }

    protected virtual void CreateBullet(Template bullet, SceneObject from, Vector3 hitPoint, DamageMessage dm)
    {
        if (parameters is not { } weapon) return;
        var flight = new BulletMessage(this, weapon, from.Transform.Position, hitPoint);
        switch (weapon.typeBurst)
        {
            case InventoryScript.TypeBurst.Default:
                Fire(bullet, flight, dm, Chance.Between(-accuarcy / 2, accuarcy / 2));
                break;
            case InventoryScript.TypeBurst.withPhysicsSingle or InventoryScript.TypeBurst.withPhysicsBurst or InventoryScript.TypeBurst.withPhysicsFan:
                Run(BurstStart(bullet, flight, dm, weapon.typeBurst));
                break;
            case InventoryScript.TypeBurst.withPhysicsShootgun:
                BurstStartShootgun(bullet, flight, dm);
                break;
        }
    }

    // ---- patterns ----

    /// <summary>Round after round within the time of one shot.</summary>
    IEnumerator BurstStart(Template bullet, BulletMessage flight, DamageMessage dm, InventoryScript.TypeBurst pattern)
    {
        var rounds = pattern == InventoryScript.TypeBurst.withPhysicsSingle ? 1 : flight.rounds;
        for (var round = 0; round < rounds; round++)
        {
            if (round > 0)
            {
                PlayShot();
                Flash();
                if (owner is { shotPoint: { } from }) flight = flight.From(from.Transform.Position);
            }
            var aside = pattern switch
            {
                InventoryScript.TypeBurst.withPhysicsFan => Fan(round, rounds),
                InventoryScript.TypeBurst.withPhysicsBurst => burstHitPoint.ElementAtOrDefault(round) * accuarcy / 2,
                _ => 0,
            };
            if (!StrikesAtOnce(dm, 1)) Fire(bullet, flight, dm, aside);
            if (round + 1 < rounds) yield return new WaitSeconds(flight.delayRounds);
        }
    }

    /// <summary>All pellets at once. Whoever stands right before the muzzle takes every one.</summary>
    void BurstStartShootgun(Template bullet, BulletMessage flight, DamageMessage dm)
    {
        if (StrikesAtOnce(dm, flight.rounds)) return;
        for (var pellet = 0; pellet < flight.rounds; pellet++) Fire(bullet, flight, dm, Fan(pellet, flight.rounds));
    }

    /// <summary>Degrees aside: the rounds share the spread evenly.</summary>
    float Fan(int round, int rounds) => accuarcy * ((round + 0.5f) / rounds - 0.5f);

    /// <summary>Something stands so near that no projectile has room to fly.</summary>
    bool StrikesAtOnce(DamageMessage dm, int times)
    {
        if (owner is null || !owner.CheckShootingAbutsObstacle(out var hit, PointBlank)) return false;
        if (Targets.IsFriend(owner, hit.Collider.Object.GetAbove<Pawn>())) return false;
        var blow = dm.Clone();
        blow.damage = (short)Math.Min(dm.damage * times, short.MaxValue);
        Hits.Strike(hit.Collider, hit.Point, owner.shotPoint?.Transform.Position ?? owner.Transform.Position, blow);
        Hits.ShowOn(hit.Collider, hit.Point, hit.Normal);
        return true;
    }

    void Fire(Template bullet, BulletMessage flight, DamageMessage dm, float aside)
    {
        flight.Fire(bullet, dm, aside, shotPointTr?.Transform.Position);
    }
}
