using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The numbers that all avatars share.</summary>
public sealed class PlayerConfig : IAsset
{
    /// <summary>A push of the camera: how far for each point of damage, and how long.</summary>
    public readonly record struct ShakeCfg(float Amplitude, float Duration);

    /// <summary>A copy for an avatar that gets numbers of its own.</summary>
    public PlayerConfig Copy() => (PlayerConfig)MemberwiseClone();

    /// <summary>The numbers of the running battle.</summary>
    public static PlayerConfig playerConfig { get; set; } = new();

    // ---- body and moves ----

    public int maxHealth = 100;
    public float height = 1.8f;

    /// <summary>From this height above the feet on, a hit is one on the head.</summary>
    public float headHeight = 1.43f;

    public float strafeSpeed = 4;

    /// <summary>Another's avatar that is farther than this from where it should be jumps there.</summary>
    public float teleportDist = 2;

    // ---- camera ----

    /// <summary>From the avatar to the eye of its player; the first team looks from the other side.</summary>
    public Vector3 thirdPersonOffset = new(0, 12, 7);

    public Vector3 EyeOf(int team) => thirdPersonOffset with { Z = team == 0 ? -thirdPersonOffset.Z : thirdPersonOffset.Z };

    public float folowSpeed = 10;
    public float camOffsetSniper = 2;
    public ShakeCfg damageShake = new(7, 0.1f);

    // ---- aim ----

    public float autoFireDist = 30;

    /// <summary>The stick's shift from which on it aims.</summary>
    public float manualAimDist = 0.1f;

    /// <summary>A stick that is shifted less leaves the aim to the game.</summary>
    public float deltaAutoAim = 0.5f;

    public float maxBulletTime = 1, meshDensity = 0.4f;

    // ---- throws and items ----

    public float throwDeltaTime = 0.5f;
    public float maxWallPlaceDist = 2, pickUpTimeDelay = 2;

    // ---- damage ----

    /// <summary>Milliseconds of delay above which hits that others report count only for the own avatar.</summary>
    public int damagePing = 200;

    /// <summary>Seconds after which a reported hit is too old.</summary>
    public float allowableDelay = 1;

    public float rayCastDist = 0.5f;

    // ---- what characters can do ----

    public float regenerationDelta = 3, explosionDamage = 100, addMoneyPerk = 0.5f;

    /// <summary>Percent.</summary>
    public float hitDamagePerk_Damage = 30, hitDamagePerk_Accuracy = 30;

    // ---- death and return ----

    public float respawnTime = 2, delayRespawn = 3;
    public float respawnDelay = 3;               // of a player whom others revive

    // ---- read by nothing ----

    public float heightCrounch = 1.5f;
    public float sensitivityY = 1, sensitivityAim = 0.5f, sensitivitySniperAim = 0.25f;
    public float autoFireDistAim = 90, delayPlayersInfoSortTime = 1, speedGranadeBase = 7;
}
