using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A turret that looks around for its owner's foes and shoots at the nearest.</summary>
public sealed class AutoCanon : Pawn, IStreamed
{
    const float BetweenLooks = 1, Aligned = 2, Quickness = 12;       // seconds, degrees, of the rest a second
    const float Level = 10, MostRise = 2, Breast = 0.6f, Reach = 40;
    const float FlashSeconds = 0.05f, WreckSeconds = 2, WreckLies = 12;
    const float Bunched = 1;             // seconds by which a shot that another client tells of may come too early

    PlayerScript? _owner;
    Pawn? _ps;
    int _ammo, _health;
    float nextShoot, _lightTime;
    bool leaving;
    readonly Allowance shots = new();

    // ---- set on the template ----

    /// <summary>The part that turns, and where its bullets begin.</summary>
    public required SceneObject head, shotPoint;

    public ParticleEmitter? muzzleFlash;
    public PointLight? lightObj;
    public SoundClip? shot;
    public required Template bulletGO;

    /// <summary>What is left of it.</summary>
    public Template? ragdoll;

    public int shootDamage = 10, maxAmmo = 100, maxHealth = 100;
    public float shootDelay = 1, fatalDistance = 10, minShotDist = 30;

    bool IsMine => Hits.Judges(this);

    public override int getTeam() => _owner?.getTeam() ?? MonsterTeam;

    /// <summary>The turret's bullets pass its owner.</summary>
    public override bool IsOwn(SceneObject thing) => base.IsOwn(thing) || _owner?.IsOwn(thing) == true;

    [Hears(Messages.Owner)] public void SetOwner(PlayerScript ps) => _owner = ps;

    protected override void OnStart()
    {
        onlineId = view?.ViewId ?? 0;
        type = Remote;
        Renew();
        if (_owner is null) Run(Device.FindOwner(view, SetOwner));
        if (IsMine) Call(nameof(Aim), BetweenLooks, BetweenLooks);
    }

    // ---- whom it shoots at ----

    void Aim()
    {
        if (dead || Zolt.BCS is not { } battle) return;
        var nearest = minShotDist;
        Pawn? found = null;
        foreach (var pawn in Scenes.All<Pawn>())
        {
            var way = pawn.Transform.Position - Transform.Position;
            if (way.Length() >= nearest || !IsFoe(pawn, battle) || Physics.Blocked(shotPoint.Transform.Position, Chest(pawn), GameLayerMask.solid)) continue;
            (found, nearest) = (pawn, way.Length());
        }
        _ps = found ?? _ps;
    }

    bool IsFoe(Pawn pawn, BattleControllerScript battle)
    {
        if (pawn == this || pawn == _owner || pawn is not { IsAlive: true, dead: false } || pawn.Object.Tag == MagicItem.DeviceTag) return false;
        return battle.gameMode switch
        {
            GameMode.cooperative => pawn is not PlayerScript && pawn.getTeam() != getTeam(),
            GameMode.teams => pawn.getTeam() != getTeam(),
            _ => true,
        };
    }

    static Vector3 Chest(Pawn pawn) => pawn.Transform.Position + new Vector3(0, Breast, 0);

    protected override void OnUpdate()
    {
        if (_lightTime > 0 && (_lightTime -= Time.Delta) <= 0) lightObj?.Enabled = false;
        if (dead || !IsMine) return;
        if (_ps is { IsAlive: true, dead: false } target)
        {
            if (TurnTo(Chest(target)) && _ammo > 0 && Time.Now >= nextShoot) FireGun(Chest(target));
        }
        else _ps = null;
        if (_ammo < 1) OwnerIsDead();
    }

    /// <summary>Turns the turret towards a point; true once it points there.</summary>
    bool TurnTo(Vector3 point)
    {
        var way = point - Transform.Position;
        way.Y = way.Length() < Level ? 0 : Math.Clamp(way.Y, -MostRise, MostRise);
        var wanted = Angles.Look(way);
        head.Transform.Rotation = Quaternion.Slerp(head.Transform.Rotation, wanted, 1 - MathF.Exp(-Quickness * Time.Delta));
        return Vector3.Dot(Vector3.Normalize(way), head.Transform.Forward) > MathF.Cos(Aligned * Angles.ToRadians);
    }

    // ---- its shots ----

    void FireGun(Vector3 aim)
    {
        _ammo--;
        nextShoot = Time.Now + shootDelay;
        Tell(nameof(_FireGun), Receivers.All, aim);
    }

    [RoomMessage(From.Owner)]
    public void _FireGun(Vector3 aim)
    {
        if (dead || !shots.Allows(Time.Real, shootDelay, Bunched)) return;
        if (shot is not null) Zolt.PlayClipAtPoint(shot, Transform.Position);
        muzzleFlash?.Play();
        lightObj?.Enabled = true;
        _lightTime = FlashSeconds;
        var hit = new DamageMessage { attacker = this, damage = (short)shootDamage, id_killer = _owner?.onlineId ?? DamageMessage.NoKiller, team = getTeam() };
        new BulletMessage(this, shotPoint.Transform.Position, aim) { maxDistance = Reach, fatalDistance = fatalDistance }.Fire(bulletGO, hit);
    }

    // ---- its wounds and its end ----

    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        if (dead || _owner is { } own && hit.id_killer == own.onlineId) return;
        var mode = Zolt.BCS?.gameMode;
        if (mode == GameMode.cooperative && PlayerScript.FromId(hit.id_killer) is not null) return;
        if (mode == GameMode.teams && hit.team == getTeam()) return;
        Tell(nameof(_ApplyDamage), Receivers.Owner, hit.damage);
    }

    [RoomMessage(From.Anyone)]
    public void _ApplyDamage(short damage, MessageInfo info)
    {
        if (!IsMine || !PlayerScript.TakesPart(info)) return;
        _health -= Math.Max((short)0, damage);
        if (_health <= 0 && !dead) Tell(nameof(_Die), Receivers.All);
    }

    [RoomMessage(From.Owner)]
    public void _Die()
    {
        if (dead) return;
        dead = true;
        CancelCall(nameof(Aim));
        foreach (var part in Object.Children) part.ActiveSelf = false;
        getCollider()?.Enabled = false;
        Blast.Show(null, Transform.Position);
        ragdoll?.Spawn(Transform.Position, Transform.Rotation).Destroy(WreckLies);
        if (IsMine) Call(nameof(Remove), WreckSeconds);
    }

    /// <summary>Takes the turret away once its owner has gone or its bullets are spent.</summary>
    [Hears(Messages.OwnerDied)]
    void OwnerIsDead()
    {
        if (leaving) return;
        leaving = true;
        Call(nameof(Remove), BetweenLooks);
    }

    void Remove()
    {
        if (IsMine) Net.Destroy(Object);
    }

    /// <summary>Fills ammunition and health.</summary>
    [Hears(Messages.Renew)] void Renew() => (_ammo, _health) = (maxAmmo, maxHealth);

    public void WriteState(StateWriter state)
    {
        state.Write(_ammo);
        state.Write(head.Transform.Rotation);
    }

    public void ReadState(StateReader state, MessageInfo info) => (_ammo, head.Transform.Rotation) = (state.ReadInt(), state.ReadQuaternion());
}
