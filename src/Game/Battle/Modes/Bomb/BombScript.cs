using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A bomb that lies in the world: planted, it counts down; lost by its carrier, it waits for another attacker.</summary>
public class BombScript : WeaponWorld
{
    const float Countdown = BombController.bombCountdownTime, KeyMayRest = 0.5f, Near = 3, Settling = 0.5f;
    const float Anchored = 1e4f;                 // kilograms: until a planted one has settled, no kick, shot or blast drives it from its place
    const float LongestDelay = 10;               // of a message, before its sender counts as gone

    const double Fresh = 1;                      // seconds: a planted one that is older was here before its planter's link broke

    float burstsAt, cameAt, rechargingWeaponStart, rechargingWeaponTick;
    bool _init, isBursting, hasBurst;

    public float explosionRadius = 4, damage = 60;
    public Template? explosion;

    /// <summary>Shown only on a planted one.</summary>
    public SceneObject? activatedGO;

    /// <summary>Seconds of holding the key.</summary>
    public float reloadTime = 10;

    /// <summary>The bomb can still be disarmed.</summary>
    public bool armed { get; private set; } = true;

    /// <summary>The bomb was planted, and not lost by its carrier.</summary>
    public bool activated => view?.Data is not [false, ..];

    /// <summary>The data for a bomb that is planted at this moment.</summary>
    public static object?[] PlantedNow => [true, Net.Client.ServerTime];

    /// <summary>It is an earlier round's: the master cleared up while its owner's link was broken, and the room still has it.</summary>
    bool IsLeftOver => view?.Data is [_, double at] && Net.Client.Room?.TryGet(RoomKeys.RoundBegan, out double began) == true && at < began;

    /// <summary>Seconds until it bursts, the same on all clients, whenever they came.</summary>
    public float SecondsLeft => burstsAt - Time.Real;

    static BombController? Mode => Zolt.BCS?.gameTypeController as BombController;

    protected override void OnStart()
    {
        if (IsLeftOver)
        {
            _Remove();
            return;
        }
        var age = view?.Data is [true, double plantedAt] ? Math.Clamp(Net.Client.ServerTime - plantedAt, 0, Countdown) : 0;
        cameAt = Time.Real;
        burstsAt = cameAt + Countdown - (float)age;
        activatedGO?.ActiveSelf = activated;
        weaponId = BombController.BOMB_ID;
        if (!activated) return;
        Object.Get<Body>()?.Mass = Anchored;
        Call(nameof(BecomeStatic), Settling);
        if (IsMine && age < Fresh) Zolt.BCS?.NO.SendNetMessage(Messages.BombPlanted);
    }

    /// <summary>Fixes a planted bomb to its place, so that nobody kicks it away.</summary>
    void BecomeStatic() => Object.Get<Body>()?.Kinematic = true;

    protected override void OnUpdate()
    {
        if (!activated || hasBurst) return;
        if (_init) Disarm();
        if (!IsMine || !armed || isBursting || SecondsLeft > 0) return;
        isBursting = true;
        Tell(nameof(_DoExplosion), Receivers.AllInOrder);                // or one client would see it disarmed and another one burst
    }

    // ---- taking up a lost one ----

    /// <summary>Not between two rounds, since the next round brings another bomb. Bots leave it to people.</summary>
    public override bool canPickup(PlayerScript ps) =>
        !activated && ps.viewType == Pawn.Local && Zolt.BCS is { gameTypeController: not BombController { IsPause: true } } battle
        && BombController.MayCarry(ps, battle) && base.canPickup(ps);

    public override bool canAutoPickup(PlayerScript ps) => true;

    protected override bool MayTake(in MessageInfo info) => !activated && Speaker(info, TeamControllerBase.Red) is not null;

    /// <summary>
    /// The avatar that a message about the bomb speaks of: the one nearest to it of all on that side that the sender's client steers.
    /// </summary>
    PlayerScript? Speaker(in MessageInfo info, int team)
    {
        var client = info.Sender ?? Net.Client.LocalPlayer;
        return Scenes.All<PlayerScript>().Where(avatar => !avatar.dead && avatar.team == team && avatar.view?.Owner == client).MinBy(Away);
    }

    protected override void Taken(in MessageInfo info) => Mode?.TakenUp(Speaker(info, TeamControllerBase.Red));

    // ---- disarming ----

    /// <summary>Notes another frame in which an avatar of this client works at the bomb.</summary>
    public void ActivateByPlayer(PlayerScript ps)
    {
        rechargingWeaponTick = Time.Now;
        if (!_init) (_init, rechargingWeaponStart) = (true, Time.Now);
        if (ps.isLocal && Zolt.BCS?.hud is { } hud) DrawActivity(hud, Time.Now - rechargingWeaponStart);
    }

    void Disarm()
    {
        _init = Time.Now - rechargingWeaponTick <= KeyMayRest;
        if (!_init || Time.Now - rechargingWeaponStart < reloadTime) return;
        _init = false;
        Tell(nameof(_BombDisarm), Receivers.AllInOrder);
    }

    void DrawActivity(UIHUD hud, float held)
    {
        var bar = hud.activityProgress;
        (bar.format, bar.showOneMinus, bar.maxvalue, bar.value) = (Localize.disarm_msg, true, reloadTime, held);
        hud.ActivityProgress();
    }

    [RoomMessage(From.Anyone)]
    public void _BombDisarm(MessageInfo info)
    {
        if (!armed || !activated || hasBurst || !IsAtHand(info)) return;
        armed = false;
        Mode?.BombDisarm(view?.Owner);
        if (IsMine) Net.Destroy(Object);
    }

    /// <summary>Only a living defender beside it can have done it.</summary>
    bool IsAtHand(in MessageInfo info) => info.Sender is null or { IsLocal: true }
        || Speaker(info, TeamControllerBase.Blue) is { } other && Away(other) < Near + reloadTime / 10;

    public float Away(PlayerScript avatar) => Vector3.Distance(avatar.Transform.Position, Transform.Position);

    // ---- its end ----

    /// <summary>
    /// Whether another client's word that the bomb has burst may give its side the point: the bomb must have lain at a marked place while
    /// the defenders had time to disarm it.
    /// </summary>
    bool MayCount(in MessageInfo info, BombController mode) => info.Sender is null or { IsLocal: true }
        || activated && armed && Time.Real > cameAt + Countdown - LongestDelay && mode.IsPlace(Transform.Position);

    /// <summary>Lets the bomb burst. It is nobody's hit: each client answers for its own avatars.</summary>
    [RoomMessage(From.Owner)]
    public void _DoExplosion(MessageInfo info)
    {
        if (hasBurst || !armed) return;
        hasBurst = true;
        if (Mode is { } mode && MayCount(info, mode)) mode.BombExplode(view?.Owner);
        Blast.Hurt(Transform.Position, explosionRadius, new DamageMessage { damage = (short)damage, id_killer = DamageMessage.Environment }, BlastRules.Effect);
        Blast.Show(explosion, Transform.Position);
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }

    public void Remove() => Tell(nameof(_Remove), Receivers.All);

    /// <summary>The master clears up between two rounds.</summary>
    [RoomMessage(From.Master)]
    public void _Remove()
    {
        armed = false;
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }
}
