using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// When a bot shoots, and how well.
partial class BotScript
{
    const float Chest = 1.05f;
    const float WideAngle = 60, NarrowAngle = 10;        // narrow within a second of the last shot
    const float Gap = 0.5f;                              // a wall this close to the foe is behind him
    const float ExtraDelay = 0.1f, LongestPause = 3;

    float nextShootTime;

    /// <summary>The largest deviation of a shot in degrees.</summary>
    float accuracy = 1;

    void FireToTarget(PlayerScript foe)
    {
        if (nextShootTime >= Time.Now || avatar.trigger.IsBusy) return;
        if (Weapon is not { } numbers || avatar.weaponGOScript is not { } gun)
        {
            nextShootTime = Time.Now + 3;
            return;
        }
        if (!gun.Loaded) return;                             // it is being reloaded
        var muzzle = avatar.shotPoint?.Transform.Position ?? Transform.Position + new Vector3(0, Chest, 0);
        var way = foe.Transform.Position + new Vector3(0, Chest, 0) - muzzle;
        if (way.Length() <= numbers.fatalDistance && IsFacing(way) && IsFree(muzzle, way)) Shoot(gun, muzzle, way);
        else nextShootTime = Time.Now + Chance.Between(0, LongestPause);
    }

    bool IsFacing(Vector3 way) => Angles.Between(Transform.Forward, way with { Y = 0 })
        < (Time.Now - avatar.trigger.LastShot > 1 ? WideAngle : NarrowAngle);

    static bool IsFree(Vector3 from, Vector3 way) =>
        !Physics.Ray(from, way, out var hit, way.Length(), GameLayerMask.solid) || hit.Distance > way.Length() - Gap;

    void Shoot(WeaponScript gun, Vector3 muzzle, Vector3 way)
    {
        gun.SubtractBullets();
        avatar.CreateShot(muzzle, Vector3.Transform(way, Angles.Rotation(Chance.InSphere() * accuracy)));
        avatar.trigger.Wait(gun.DeltaShot + ExtraDelay);
        nextShootTime = avatar.trigger.NextShot;
    }

    // ---- accuracy ----

    /// <summary>Decides how well a new bot aims: the better the player, the better his bots.</summary>
    void BeginAccuracy(GameParamsScript profile, RelayBotPlayer record)
    {
        var config = profile.botConfig;
        var rank = record.TryGet(RoomKeys.PlayerRating, out short rating) ? profile.rankIntForRating(rating) : 0;
        SetAccuracy(config, (rivalBot ? config.enemyMinAccuracy : config.friendMinAccuracy) - Step(config) * Math.Max(1, rank));
    }

    /// <summary>For beginners: a rival that loses aims better, and one that wins aims worse.</summary>
    void RecalcAccuracy()
    {
        if (!rivalBot || Zolt.GPS is not { } profile || avatar.rating >= profile.minimumRatingForPVP) return;
        var isLosing = (float)avatar.frags / Math.Max(1, avatar.deadTimes) < 0.5f;
        SetAccuracy(profile.botConfig, accuracy + (isLosing ? -1 : 1) * Step(profile.botConfig));
    }

    static float Step(BotConfig config) => config.enemyMinAccuracy * config.enemyAccuracyPrc;

    void SetAccuracy(BotConfig config, float angle) => accuracy = Math.Clamp(angle, config.botMinAccuracy, config.botMaxAccuracy);
}
