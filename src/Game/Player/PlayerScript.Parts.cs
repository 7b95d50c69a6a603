using System.Numerics;

namespace Vantor.Game;

// What is agreed between the avatar's duties. Each of these members moves into the file of its duty as that is written.
partial class PlayerScript
{
    // ---- life ----

    public int health, maxHealth = 100, armor, maxArmor = 100;

    /// <summary>Until then nothing hurts it.</summary>
    public float invulnerabilityTime;

    public void Die(int killer, int pointsForKiller, bool headshot, short weaponType, short damage) { }
    public void Respawn() { }
    public void SetInvulnerabilityTime(float seconds) { }

    // ---- moves ----

    /// <summary>Input is off, as while a menu is open.</summary>
    public bool paused;

    /// <summary>The push of the walking stick: right and up on the screen.</summary>
    protected Vector2 analogMove;

    /// <summary>The fire stick is held, or has just been let go.</summary>
    protected bool controlFire1, controlFire1Up;

    /// <summary>It is pushed so far that the player aims by himself.</summary>
    protected bool controlAimDown;

    protected bool grounded;

    protected void StepSound() { }

    /// <summary>The way it goes: in its own frame, and in the world.</summary>
    public Vector3 moveDir, worldMoveDir;

    /// <summary>Where the body looks, and how high it aims, in degrees.</summary>
    public float rotationX, rotationY;

    /// <summary>Where the stream has it.</summary>
    public Vector3 correctPlayerPos;
    public Quaternion correctPlayerRot = Quaternion.Identity;

    /// <summary>When something was last heard of it.</summary>
    public float lastUpdateTime;

    // ---- weapons and items ----

    /// <summary>The number of the weapon in hand; -1 for none.</summary>
    public int currentWeapon = -1;

    public WeaponScript? weaponGOScript;
    public float nextShotTime, lastShotTime;

    protected FastInventar[] _inventory = new FastInventar[Slots];

    /// <summary>The quick slots of this life, themselves and not a copy.</summary>
    public FastInventar[] fastInventar => _inventory;

    public long currentWeaponSetup => WeaponScript.encodeS64(weaponGOScript);

    public int itemCnt(FastInventar item) => 0;
    public float nextItemUse(int item) => 0;

    public void SetFastInventar(FastInventar[] slots) => _inventory = slots;
    public void ChoseFirstAvailWeapon() { }
    public void ChoseFastInventar(int slot) { }
    public void ChangeWeapon(long code) { }

    /// <summary>One shot of the weapon in hand, here and on all other clients.</summary>
    public void CreateShot(Vector3 from, Vector3 direction) { }

    public void ReloadGun() { }
}
