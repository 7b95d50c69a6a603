using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A gun on a mount. Whoever stands behind it turns it with his pointer and fires it until it is too hot.</summary>
public class SimpleTurelScript : TransportScript
{
    const float Heating = 0.1f, Overheating = 0.3f, Cooling = 0.15f;
    const float SteepestPitch = 35;
    const float Bunched = 1;                     // seconds by which a volley that another client tells of may come too early
    const float SpinPerSecond = 10;              // radians

    // ---- set on the template ----

    /// <summary>The part that points at the foe, and the one that only turns with it.</summary>
    public SceneObject? platform, turntable;

    /// <summary>The barrels that spin, and the muzzles in the order in which they fire.</summary>
    public SceneObject[] turrelGun = [], turrelShoot = [];

    public Template? bulletTemplate;

    /// <summary>The damage of one bullet.</summary>
    public float damage = 20;

    /// <summary>Blocks, and seconds from one volley to the next.</summary>
    public float distance = 1000, shootDeltaTime = 0.5f;

    float lastShootTime = float.MinValue;
    readonly Allowance volleys = new();
    Quaternion? newRotation;

    /// <summary>How hot the gun is; from 1 on it doesn't fire.</summary>
    public float overHeat { get; private set; }

    public override bool HasGun(int driverNum) => driverNum == 0;

    // ---- the gunner ----

    protected override void TransportDrive(PlayerScript own, int driverNum, BattleControllerScript battle)
    {
        if (driverNum != 0 || own.paused || own.freezed || platform is null) return;
        var way = own.AimedWay(distance);
        Point(Angles.YawOf(way), MathF.Asin(Math.Clamp(way.Y, -1, 1)) * Angles.ToDegrees);
        if (overHeat > 0 && battle.hud is { activityProgress: { } bar } hud)
        {
            hud.ActivityProgress(Localize.T("ui_heat"));
            (bar.showOneMinus, bar.maxvalue, bar.value) = (false, 100, MathF.Round(Math.Min(overHeat, 1) * 100));
        }
        if (!own.holdsFire || overHeat >= 1 || Time.Now - lastShootTime <= shootDeltaTime) return;
        CreateShot(platform.Transform.Position, platform.Transform.Forward);
        overHeat += Heating;
        if (overHeat > 1) overHeat += Overheating;
    }

    void Point(float yaw, float pitch) =>
        platform?.Transform.Rotation = Angles.Rotation(-Math.Clamp(pitch, -SteepestPitch, SteepestPitch), yaw);

    // ---- the volley ----

    public void CreateShot(Vector3 rayOrigin, Vector3 rayDirection) => Tell(nameof(_CreateShot), Receivers.All, rayOrigin, rayDirection);

    /// <summary>Fires a volley that all see; the gunner's client judges its bullets, as it does with those of his own weapon.</summary>
    [RoomMessage(From.Anyone)]
    public void _CreateShot(Vector3 rayOrigin, Vector3 rayDirection, MessageInfo info)
    {
        if (isDead || !FromLeader(info) || Driver is not { dead: false } gunner || rayDirection.LengthSquared() < 1e-6f || !volleys.Allows(Time.Real, shootDeltaTime, Bunched)) return;
        lastShootTime = Time.Now;
        var way = Vector3.Normalize(rayDirection);
        var meets = GameUtils.RaycastOther(gunner, rayOrigin, way, out var hit, distance, GameLayerMask.all & ~GameLayerMask.player | GameLayerMask.this_player);
        Run(CreateBullet(meets ? hit.Point : rayOrigin + way * distance, gunner));
    }

    IEnumerator CreateBullet(Vector3 shotPoint, PlayerScript gunner)
    {
        var shot = new DamageMessage { attacker = gunner, id_killer = gunner.onlineId, team = gunner.team, damage = (short)damage };
        foreach (var (number, muzzle) in turrelShoot.Index())
        {
            if (number > 0) yield return new WaitSeconds(shootDeltaTime / turrelShoot.Length);
            if (bulletTemplate is null || isDead) yield break;
            new BulletMessage(gunner, muzzle.Transform.Position, shotPoint) { maxDistance = distance, fatalDistance = distance }.Fire(bulletTemplate, shot);
            muzzle.Get<SoundSource>()?.Play();
        }
    }

    // ---- every frame, everywhere ----

    protected override void TransportUpdate(int numPlace)
    {
        if (platform is null) return;
        if (IsLed) newRotation = null;
        else if (newRotation is { } told) platform.Transform.Rotation = Blend.Slerp(platform.Transform.Rotation, told, Math.Min(1, Time.Delta * Net.Client.StreamRate));
        turntable?.Transform.Rotation = Angles.Rotation(0, Angles.YawOf(platform.Transform.Forward));
        if (Time.Now - lastShootTime < shootDeltaTime)
            foreach (var barrel in turrelGun) barrel.Transform.Rotate(new Vector3(0, 0, SpinPerSecond * Angles.ToDegrees * Time.Delta));
        overHeat = Math.Max(0, overHeat - Cooling * Time.Delta);
    }

    // ---- the room ----

    protected override void NetSender(int numPlace)
    {
        if (numPlace == 0 && platform is not null) view?.Send(nameof(_NS), Receivers.Others, platform.Transform.Rotation, overHeat);
    }

    [RoomMessage(From.Anyone)]
    public void _NS(Quaternion rotation, float heat, MessageInfo info)
    {
        if (FromLeader(info) && !IsLed && IsTurn(rotation)) (newRotation, overHeat) = (Quaternion.Normalize(rotation), Math.Clamp(heat, 0, 1 + Heating + Overheating));
    }
}
