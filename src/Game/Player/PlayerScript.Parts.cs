using System.Numerics;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

// What is agreed between the avatar's duties. Each of these members moves into the file of its duty as that is written.
partial class PlayerScript
{
    protected override void OnUpdate() => LiveOn();

    // ---- whose it is ----

    public bool isLocal => type == Local;

    /// <summary>His nickname without its codes.</summary>
    public string playerName => Markup.Strip(owner?.Name ?? "");

    /// <summary>Whoever steers the avatar speaks for it; nobody else's word counts.</summary>
    protected bool FromOwner(in MessageInfo info) => info.Sender is { } sender && sender == view?.Owner;

    public static PlayerScript? FromRelay(Player? player) => player?.Tag as PlayerScript;

    public static short encodePosXZ(Vector3 position) => (short)((int)MathF.Round(position.X) | (int)MathF.Round(position.Z) << 8);
    public static Vector3 decodePosXZ(short code) => new(code & 0xFF, 0, code >> 8 & 0xFF);

    /// <summary>Whether it is seen, and in anybody's way.</summary>
    void ShowBody(bool shown) => skin?.ActiveSelf = shown;

    /// <summary>The stream says that it lies dead; the message is still on its way, or was sent before this client came.</summary>
    bool gone;

    public float getHeight() => playerConfig.height;

    // ---- moves ----

    public float stamina = 100, maxStamina = 100;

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

    /// <summary>Makes something thrown come down where he points.</summary>
    Vector3 ThrowForce => myTransform.Forward;

    void _ThrowGrenade(MagicGrenade grenade, float speed, Vector3 direction) { }
}
