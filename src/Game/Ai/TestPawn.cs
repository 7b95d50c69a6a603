using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A dummy to shoot at, which may shoot back. It stands in a scene, and rooms know nothing of it.</summary>
public class TestPawn : Pawn
{
    /// <summary>What becomes of it at its last hit: it stays dead, comes back, or takes no harm.</summary>
    public enum TestType { Dead, Respawn, NoDead }

    const string Title = "TEST MEN";

    public TestType testType;

    /// <summary>Seconds until it comes back.</summary>
    public float timeRespawn = 3;

    public int maxHealth = 100, health = 100;

    /// <summary>Its character, and what it wears, as in the text of a dress.</summary>
    public int skinId;
    public string clotshIds = "";

    /// <summary>The number of the weapon that it holds; below 0 none.</summary>
    public int weaponId = -1;
    public bool canShot;

    public required SceneObject body, shootPoint;
    public PlayerStatusBar? playerStatusBar;
    public Template? ragdoll;

    WeaponParamsObj? weaponPar;
    Template? bullet;
    float nextRespawnTime, nextShoot;

    protected override void OnStart()
    {
        type = Remote;
        health = maxHealth;
        body.SendDown(Messages.Dress, $"{skinId};0;-1;{clotshIds}");
        SetWeapon();
    }

    public void SetWeapon()
    {
        if (Zolt.IS?.weaponParams.ElementAtOrDefault(weaponId) is not { } weapon || (Template?)weapon.go is not { } model) return;
        (weaponPar, bullet) = (weapon, model.Prototype.Get<WeaponScript>()?.bulletGoPrefab);
        if (body.Find(ShownWeapon.Bone) is { } hand) model.Spawn(parent: hand).Get<WeaponScript>()?.Destroy();
        body.Get<Animator>()?.Set("Weapon", weapon.weaponType);
    }

    protected override void OnUpdate()
    {
        if (dead && testType == TestType.Respawn && Time.Now > nextRespawnTime) Respawn();
        playerStatusBar?.Show(Title, health / (float)maxHealth);
        if (dead || !canShot || weaponPar is not { } weapon || Zolt.BCS?.ps is not { IsAlive: true, dead: false } player) return;
        var way = player.Transform.Position - Transform.Position;
        if (way.Length() > weapon.Distance) return;
        Transform.Rotation = Angles.Rotation(0, Angles.YawOf(way));
        if (Time.Now > nextShoot) CreateShoot(weapon, player);
    }

    void CreateShoot(WeaponParamsObj weapon, PlayerScript at)
    {
        if (bullet is null) return;
        nextShoot = Time.Now + weapon.DeltaShot;
        var shot = new DamageMessage { attacker = this, team = 0, id_killer = DamageMessage.Environment, damage = (short)weapon.Damage[0], weaponType = (short)weaponId };
        var from = shootPoint.Transform.Position;
        new BulletMessage(this, from, at.Transform.Position with { Y = from.Y }) { maxDistance = weapon.Distance, fatalDistance = weapon.fatalDistance, flySpeed = weapon.flySpeed }
            .Fire(bullet, shot);
    }

    // ---- what is done to it ----

    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        if (dead) return;
        damagePopupVisualization($"{hit.damage}", PlayerScript.Dealt);
        if (hit.damage >= health) Die();
        else health -= hit.damage;
    }

    public void Die()
    {
        if (dead || testType == TestType.NoDead) return;
        dead = true;
        nextRespawnTime = Time.Now + timeRespawn;
        if (ragdoll is not null)
        {
            var fallen = Remains.Take(ragdoll, body);
            Scenes.Add(fallen);
            PopRigidDamageForce(fallen);
        }
        SetViwe(false);
    }

    /// <summary>Brings it back at once.</summary>
    public void Respawn()
    {
        (dead, health) = (false, maxHealth);
        SetViwe(true);
    }

    void SetViwe(bool shown)
    {
        body.ActiveSelf = shown;
        playerStatusBar?.Object.ActiveSelf = shown;
        Object.Layer = shown ? Layers.Player : Layers.Spectator;
    }
}
