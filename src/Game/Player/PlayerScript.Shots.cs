using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// One shot on its way: from the shooter's client, which judges it, to all others, which see it.
partial class PlayerScript
{
    const float Pause = 0.1f;                    // on top of the weapon's own time from shot to shot
    const float Bunched = 1;                     // seconds by which shots of others come too early: they travel in packets, and some are late
    const float Calm = 0.1f;                     // degrees that are left of the last shots' spread
    const float ReachOfObstacle = 2, AheadOfMiddle = 0.1f;

    public float nextShotTime, lastShotTime;

    /// <summary>Degrees that the last shots have added to the weapon's least spread.</summary>
    public float accuracyOffset;

    /// <summary>The next shot is the first since the trigger was pressed.</summary>
    public bool firstShot = true;

    /// <summary>Where shots leave, and where they go if nothing turns them.</summary>
    public (Vector3 Origin, Vector3 Direction) getCamRay() =>
        (shotPoint?.Transform.Position ?? myTransform.Position + new Vector3(0, AimHeight, 0), myTransform.Forward);

    /// <summary>The spread of the next shot: it grows while one fires on. Modules and talents narrow it.</summary>
    public float GetAccuracy(WeaponParamsObj wp)
    {
        var spread = wp.AccuracyOffset > 0.01f ? wp.minAccuracyAngle + accuracyOffset : wp.AccuracyAngle;
        return weaponGOScript is { } weapon && wp.AccuracyAngle > 0 ? spread * weapon.WeaponAccuracy / wp.AccuracyAngle : spread;
    }

    /// <summary>One shot of the weapon in hand, here and on all other clients.</summary>
    /// <param name="direction">rises or falls to the one who is aimed at</param>
    public void CreateShot(Vector3 from, Vector3 direction)
    {
        if (weaponGOScript is not { } weapon || direction.LengthSquared() < 1e-6f) return;
        if (type != Local && Time.Now < nextShotTime) return;            // bots ask whenever they see somebody
        if (view is { ViewId: > 0 } own) own.Send(nameof(_CreateShotMin), Receivers.Others, Angles.Look(direction), firstShot);
        _CreateShot(weapon, from + Vector3.Normalize(direction) * weapon.distance);
    }

    /// <summary>Another client's avatar has shot. Its turn tells where to; where it stood, this client knows by itself.</summary>
    [RoomMessage(From.Owner)]
    public void _CreateShotMin(Quaternion rot, bool first)
    {
        if (dead || Time.Now < nextShotTime - Bunched) return;
        if (weaponGOScript is not { } weapon)
        {
            Net.Complain($"{owner?.Name} shoots with empty hands.");
            return;
        }
        var way = Vector3.Transform(Vector3.UnitZ, rot);
        if (first && Targets.Near(this, way, ReplayTurn, weapon.distance) is { } meant) way = WayTo(Chest(meant), way);
        rotationX = Angles.YawOf(way);
        Face(Angles.Rotation(0, rotationX));
        _CreateShot(weapon, Muzzle + way * weapon.distance);
    }

    void _CreateShot(WeaponScript weapon, Vector3 aim)
    {
        if (hand.Record is not { } record) return;
        anim?.Trigger("Shoot");
        if (type != Local) (lastShotTime, nextShotTime) = (Time.Now, Math.Max(nextShotTime, Time.Now) + weapon.DeltaShot + Pause);
        weapon.accuarcy = SpreadOf(record);
        Recoil(record);
        var isFriend = Zolt.GPS?.GetNumColor(team, type) == 1;
        weapon.WeaponShot(isFriend ? weapon.bulletGoBluePrefab ?? weapon.bulletGoPrefab : weapon.bulletGoPrefab, aim, DamageOf(weapon));
    }

    /// <summary>The degrees by which the next shot may stray. The first click hits what it means; only a player who fires on strays.</summary>
    float SpreadOf(WeaponParamsObj record)
    {
        var isCalm = isLocal && firstShot && accuracyOffset < Calm && record.typeBurst == InventoryScript.TypeBurst.Default;
        return isCalm ? 0 : GetAccuracy(record);
    }

    DamageMessage DamageOf(WeaponScript weapon) => new()
    {
        attacker = this,
        damage = (short)(DamageFactor * weapon.Damage),
        id_killer = onlineId,
        weaponType = (short)weapon.weaponId,
        team = team,
    };

    void Recoil(WeaponParamsObj record)
    {
        var most = record.AccuracyAngle - record.minAccuracyAngle;
        if (accuracyOffset < most) accuracyOffset = Math.Clamp(accuracyOffset + record.AccuracyOffset * (aimMode ? 0.5f : 1), 0, most);
    }

    // ---- what stands before the muzzle ----

    /// <summary>Somebody or something is so near that no projectile has room.</summary>
    public bool CheckShootingAbutsObstacle(out Hit hit, float distance)
    {
        var ahead = myTransform.Forward;
        var from = myTransform.Position with { Y = Muzzle.Y } + new Vector3(ahead.X, 0, ahead.Z) * AheadOfMiddle;
        var others = GameLayerMask.all | GameLayerMask.this_player;
        return GameUtils.RaycastOther(this, from, ahead, out hit, ReachOfObstacle, others) && hit.Distance < distance;
    }

    // ---- a blow with the blade, and the gun is back ----

    const float BladeOut = 0.1f, BladeIn = 0.5f, NextBlow = 1.2f;

    const float SlowestFrame = 0.1f;

    float nextMeleeTime, blowEnds;

    /// <summary>The avatar strikes with its blade, which is out for one blow only.</summary>
    public bool isStriking => Time.Now < blowEnds && currentWeapon >= 0 && invSlotOfWeapon(currentWeapon) == MeleeSlot;

    public void Strike()
    {
        if (dead || Time.Now < nextMeleeTime || !slots.HoldsWeapon(MeleeSlot)) return;
        Run(_MeleeAttack());
    }

    IEnumerator _MeleeAttack()
    {
        nextMeleeTime = Time.Now + NextBlow;
        nextShotTime = Time.Now + BladeOut + BladeIn;
        blowEnds = nextShotTime + SlowestFrame;
        aimMode = false;
        var gun = slots.Chosen;
        ChangeWeaponSlot(MeleeSlot);
        yield return new WaitSeconds(BladeOut);
        if (!isStriking) yield break;                    // he has taken something else, or is dead
        var (origin, direction) = getCamRay();
        CreateShot(origin, direction);
        yield return new WaitSeconds(BladeIn);
        if (isStriking && gun >= 0) ChangeWeaponSlot(gun);
    }
}
