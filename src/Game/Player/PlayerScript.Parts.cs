using System.Numerics;
using Vantor.Rooms;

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

    /// <summary>What only the client that steers this avatar may say of it.</summary>
    protected bool FromOwner(in MessageInfo info) => info.Sender is { } sender && sender == view?.Owner;

    // ---- items ----

    public int itemCnt(FastInventar item) => 0;
    public float nextItemUse(int item) => 0;

    /// <summary>What every shot's damage is multiplied with.</summary>
    public float DamageFactor => 1;

    /// <summary>Uses an item of this battle; what is thrown takes this force.</summary>
    public void DoUseMagic(int item, Vector3 force) { }

    public void DoUseSpec(int item) { }
}
