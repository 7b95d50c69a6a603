using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A shot, from the trigger to the weapon that fires it. The shooter's client judges what it hits; all others only see it.
partial class PlayerScript
{
    const float Bunched = 1;                     // seconds by which shots of others come too early: they travel in packets, and some are late
    const float Calm = 0.1f;                     // degrees that are left of the last shots' spread

    public Trigger trigger = new();

    /// <summary>The fire stick is held, or has just been pressed.</summary>
    protected bool controlFire1, controlFire1Down;

    public bool holdsFire => controlFire1;

    void FeelTrigger(TouchStick stick) => (controlFire1, controlFire1Down) = (stick.Pressed(), stick.JustPressed());

    void LetGoOfTrigger() => controlFire1 = controlFire1Down = false;

    /// <summary>Does what the player asks of the hands, on foot or in a seat.</summary>
    void UseWeapon(BattleControllerScript battle)
    {
        if (hand.Record is { } record) trigger.Steady(record);
        TendItem(battle.hud);
        ShowSpread(battle);
        if (!controlFire1) trigger.Release();            // he may have let go while he lay dead
        if (controlFire1 && !controlGranade1) Fire();
        if (ZoltInput.GetKeyDown(BattleKeys.Reload)) ReloadGun();
    }

    void Fire()
    {
        if (controlFire1Down && hand.Weapon is { Loaded: false } empty) empty.WeaponEmptyClip();
        if (hand.Weapon is not { Loaded: true } weapon || rechargingWeapon || isStriking || trigger.IsBusy || !weapon.canShoot()) return;
        weapon.SubtractBullets();
        trigger.Shoot(weapon.DeltaShot);
        CreateShot(Muzzle, AimedWay(weapon.distance));
        trigger.Hold();
    }

    /// <summary>One shot of the weapon in hand, here and on all other clients.</summary>
    /// <param name="direction">rises or falls to the one who is aimed at</param>
    public void CreateShot(Vector3 from, Vector3 direction)
    {
        if (hand.Weapon is not { } weapon || direction.LengthSquared() < 1e-6f) return;
        if (type != Local && trigger.IsBusy) return;                     // bots ask whenever they see somebody
        if (view is { ViewId: > 0 } own) own.Send(nameof(_CreateShotMin), Receivers.Others, Angles.Look(direction), trigger.IsFirst);
        _CreateShot(weapon, from + Vector3.Normalize(direction) * weapon.distance);
    }

    /// <summary>Another client's avatar has shot. Its turn tells where to; where it stood, this client knows by itself.</summary>
    [RoomMessage(From.Owner)]
    public void _CreateShotMin(Quaternion rot, bool first)
    {
        if (dead || Time.Now < trigger.NextShot - Bunched) return;
        if (hand.Weapon is not { } weapon)
        {
            Net.Complain($"{owner?.Name} shoots with empty hands.");
            return;
        }
        var way = Vector3.Transform(Vector3.UnitZ, rot);
        if (first && Targets.Near(this, way, ReplayTurn, weapon.distance) is { } meant) way = WayTo(Chest(meant), way);
        Turn(Angles.YawOf(way));
        Face(Angles.Rotation(0, rotationX));
        _CreateShot(weapon, Muzzle + way * weapon.distance);
    }

    void _CreateShot(WeaponScript weapon, Vector3 aim)
    {
        if (hand.Record is not { } record) return;
        anim?.Trigger("Shoot");
        if (type != Local) trigger.Shoot(weapon.DeltaShot);
        weapon.accuarcy = SpreadOf(record);
        trigger.Recoil(record, aimMode);
        var isFriend = Zolt.GPS?.GetNumColor(team, type) == 1;
        weapon.WeaponShot(isFriend ? weapon.bulletGoBluePrefab ?? weapon.bulletGoPrefab : weapon.bulletGoPrefab, aim, DamageOf(weapon));
    }

    DamageMessage DamageOf(WeaponScript weapon) => new()
    {
        attacker = this,
        damage = (short)(DamageFactor * weapon.Damage),
        id_killer = onlineId,
        weaponType = (short)weapon.weaponId,
        team = team,
    };

    /// <summary>The degrees by which the next shot may stray. The first click hits what it means; only a player who fires on strays.</summary>
    float SpreadOf(WeaponParamsObj record)
    {
        var isCalm = isLocal && trigger is { IsFirst: true, Stray: < Calm } && record.typeBurst == InventoryScript.TypeBurst.Default;
        return isCalm ? 0 : GetAccuracy(record);
    }

    /// <summary>The spread of the next shot: it grows while one fires on. Modules and talents narrow it.</summary>
    public float GetAccuracy(WeaponParamsObj wp)
    {
        var spread = wp.AccuracyOffset > 0.01f ? wp.minAccuracyAngle + trigger.Stray : wp.AccuracyAngle;
        return hand.Weapon is { } weapon && wp.AccuracyAngle > 0 ? spread * weapon.WeaponAccuracy / wp.AccuracyAngle : spread;
    }

    // ---- what he hears of it ----

    SoundSource? damageSource;

    /// <summary>Tells the avatar's player that he has hit somebody.</summary>
    public override void DamageOther(Pawn other)
    {
        if (Zolt.ASS4?.damageSound is not { } tick) return;
        damageSource ??= Object.Add(new SoundSource());
        damageSource.Clip = tick;
        damageSource.Play();
    }
}
