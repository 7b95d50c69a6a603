using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client of a battle does with the car of the upper town, and sees of it.</summary>
static class VehicleClient
{
    static IEnumerable<SimpleCarScript> Cars => Scenes.All<SimpleCarScript>().Where(static car => car.transportId == Zolt.WHS!.GetTransportRespawnId(66, 21, 82));
    static SimpleCarScript? Car => Cars.FirstOrDefault();
    static PlayerScript Own => Zolt.BCS!.ps!;

    public static int Count() => Cars.Count(static car => !car.isDead);

    /// <summary>The next one comes after 10 seconds.</summary>
    public static void Hasten()
    {
        foreach (var point in Zolt.WHS!.transportRespawnS) point.respawnTime = 0;
    }

    public static void Board() => Car?.TryToDrive(Own.onlineId);
    public static void BoardGun() => Scenes.First<SimpleTurelScript>()?.TryToDrive(Own.onlineId);
    public static void LeaveGun() => Scenes.First<SimpleTurelScript>()?.ExitDrive(Own.onlineId);
    public static void Leave() => Car?.ExitDrive(Own.onlineId);

    /// <summary>Says that somebody else's avatar gets out, as no honest client does.</summary>
    public static void Throw(int player) => Car?.ExitDrive(player);

    public static int ViewId() => Car?.view?.ViewId ?? 0;

    /// <summary>The mounted gun of the map.</summary>
    public static int GunId() => Scenes.First<SimpleTurelScript>()?.view?.ViewId ?? 0;

    public static string Seats() => Car is { } car ? string.Join(' ', car.driversId) : "";

    /// <summary>The avatars that say of themselves that they sit in the car.</summary>
    public static string Riders() => string.Join(' ', Scenes.All<PlayerScript>().Where(static avatar => avatar.isDriveTransport)
        .OrderBy(static avatar => avatar.onlineId).Select(static avatar => $"{avatar.onlineId}:{avatar.transportToDrivePlace}"));

    public static int Seat() => Own is { isDriveTransport: true } own ? own.transportToDrivePlace : -1;

    /// <summary>The player looks at himself, and he is in no vehicle.</summary>
    public static bool SeesHimselfOnFoot() => Zolt.BCS?.ps is { IsAlive: true, isDriveTransport: false, cameraComp.Running: true };

    public static void Hold(int key) => Input.Feed.Down((Key)key);
    public static void Release(int key) => Input.Feed.Up((Key)key);

    /// <summary>Where the car is, and how fast it goes.</summary>
    public static float[] Place() => Car is { } car ? [car.Transform.Position.X, car.Transform.Position.Y, car.Transform.Position.Z, car.Velocity.Length()] : [];

    public static int Health() => Car is { isDead: false } car ? car.health : 0;
    public static void Hit(int damage) => Car?.ApplyDamage(new DamageMessage(Own, (short)damage, WeaponType.Melee) { attacker = Own });

    /// <summary>Something bursts at the car that nobody has thrown; each client hears of it, as of a bomb.</summary>
    public static void Burst() => Blast.Hurt(Car!.Transform.Position, 5, new DamageMessage { damage = 90, id_killer = DamageMessage.Environment }, BlastRules.Effect);

    public static int HealthOfGun() => Scenes.First<SimpleTurelScript>() is { isDead: false } gun ? gun.health : 0;
    public static void HitGun(int damage) => Scenes.First<SimpleTurelScript>()?.ApplyDamage(new DamageMessage(Own, (short)damage, WeaponType.Melee) { attacker = Own });

    public static int Destroyed() => Zolt.BCS!.bonusCounters.transportKilled;
}
