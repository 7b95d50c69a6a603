using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>How a projectile is to fly: what a shot of any weapon, turret or monster hands to the bullet that it makes.</summary>
public sealed record BulletMessage(Pawn? owner, Vector3 shotPoint, Vector3 hitPoint)
{
    /// <summary>Blocks: how far it flies, and up to where it does its whole damage.</summary>
    public float maxDistance, fatalDistance;

    public float flySpeed;

    /// <summary>The bullets of one shot, and the seconds between them.</summary>
    public int rounds = 1;
    public float delayRounds;

    /// <summary>The colour of the shooter's team.</summary>
    public Color color = Color.White;

    public BulletMessage(WeaponScript weapon, WeaponParamsObj record, Vector3 from, Vector3 to) : this(weapon.owner, from, to)
    {
        (maxDistance, fatalDistance, flySpeed) = (weapon.distance, weapon.fatalDistance, record.flySpeed);
        rounds = Math.Max(1, record.UsingBullets);
        delayRounds = weapon.DeltaShot / rounds;
        if (Zolt.BCS is not { } battle) return;
        var team = battle.gameMode == GameMode.teams ? weapon.owner?.team ?? 0 : 0;
        color = BattleControllerScript.sideColor.ElementAtOrDefault(team);
    }

    /// <summary>Fires one bullet on this way. Whoever does that needs no weapon: a turret has none.</summary>
    /// <param name="aside">Degrees by which it misses.</param>
    /// <param name="muzzle">Where its tracer begins, if not where the shot does.</param>
    public void Fire(Template bullet, DamageMessage dm, float aside = 0, Vector3? muzzle = null)
    {
        var way = Vector3.Transform(hitPoint - shotPoint, Angles.Rotation(0, aside));
        var made = CachedObject.Instantiate(bullet, shotPoint, Angles.Look(way));
        made.Get<BulletScript>()?.Prepare(this, muzzle);
        made.Send(Messages.Charge, dm);
        made.Send(Messages.Flight, this);
    }

    /// <summary>The next round of a burst: the shooter has moved, and aims on alike.</summary>
    public BulletMessage From(Vector3 place) => this with { shotPoint = place, hitPoint = hitPoint + place - shotPoint };
}
