using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client does with a mine or a turret, and sees of it.</summary>
static class DeviceClient
{
    static readonly Vector3 free = new(53, 12.6f, 5);

    static PlayerScript Own => Zolt.BCS!.ps!;
    static MinaScript? Mine => Scenes.All<MinaScript>().FirstOrDefault(static mine => mine.IsAlive && mine.Object.Active);

    /// <summary>He is no longer safe, as at the beginning of a life, and bears so much.</summary>
    public static void Bear(int health)
    {
        Own.SetInvulnerabilityTime(0);
        Own.vitals.Begin(health);
    }

    /// <summary>Puts the player where nothing stands before him for a throw's length.</summary>
    public static void StandFree() => Own.Transform.Position = free;

    public static int Health() => Own.health;

    /// <summary>Throws a mine, as a player does who points ahead.</summary>
    public static void ThrowMine() => Zolt.ASS3!.gameItemsGO[6]!.Prototype.Get<MagicItem>()!.Use(Own, new Vector3(0, 3, 6));

    public static float Clock() => Time.Now;

    public static Vector3 Place() => Mine?.Transform.Position ?? default;
    public static bool IsThere() => Mine is not null;
    public static int MineId() => Mine?.Object.Get<NetView>()?.ViewId ?? 0;

    /// <summary>Puts the player where the mine can hurt him, but doesn't feel him.</summary>
    public static void StandBesideIt() => Own.Transform.Position = Place() + new Vector3(-1.3f, 0.1f, 0);

    /// <summary>How many avatars the mine would hurt, as this client has them.</summary>
    public static int Endangered() => Scenes.All<PlayerScript>().Count(static avatar => Vector3.Distance(avatar.Transform.Position, Place()) < 1.5f);

    public static void StandOnIt() => Own.Transform.Position = Place() + new Vector3(0, 0.1f, 0);

    /// <summary>Puts the player where nothing can reach him.</summary>
    public static void StandAside() =>
        Own.Transform.Position = Scenes.WithTag("Respawn").Select(static place => place.Transform.Position).MaxBy(static place => Vector3.Distance(place, free)) + new Vector3(0, 0.1f, 0);

    // ---- a turret ----

    static AutoCanon? Turret => Scenes.All<AutoCanon>().FirstOrDefault(static turret => turret is { IsAlive: true, dead: false });

    public static void LayTurret() => Zolt.ASS3!.gameItemsGO[10]!.Prototype.Get<MagicItem>()!.Use(Own, default);
    public static bool HasTurret() => Turret is not null;
    public static void StandBeforeTurret() => Own.Transform.Position = Turret!.Transform.Position + new Vector3(0, 0.1f, 3);

    /// <summary>Hits the turret, as a shot of the player does.</summary>
    public static void HitTurret(int damage) => Hits.Deliver(Turret!.Object, new DamageMessage(Own, (short)damage, 0) { attacker = Own });
}
