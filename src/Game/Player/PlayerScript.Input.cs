using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the local player's keys, pointer and sticks ask of his avatar.
partial class PlayerScript
{
    const float DeadZone = 0.02f, HalfTurn = 180;
    const float StillHand = 12;                  // pixels that the pointer trembles while one clicks

    /// <summary>The avatar takes no input, as while a menu is open.</summary>
    public bool paused;

    /// <summary>The push of the walking stick: right and up on the screen.</summary>
    protected Vector2 analogMove;

    /// <summary>The fire stick is held, or has just been pressed or let go.</summary>
    protected bool controlFire1, controlFire1Down, controlFire1Up;

    public bool holdsFire => controlFire1;

    /// <summary>The fire stick is pushed so far that the player aims by himself.</summary>
    protected bool controlAimDown;

    int lastInputCode;

    /// <summary>Where the pointer was when a key turned him to a foe: he looks there until it moves.</summary>
    Vector2? pointerAtTurn;

    /// <summary>Degrees by which the player's view is turned: the other teams see the world from the other side.</summary>
    float teamTurn => team == 0 ? 0 : HalfTurn;

    void LetGo()
    {
        analogMove = Vector2.Zero;
        controlFire1 = controlFire1Down = controlFire1Up = controlAimDown = false;
    }

    void PlayerInput(BattleControllerScript battle)
    {
        analogMove = new Vector2(ZoltInput.GetAxis("Horizontal"), ZoltInput.GetAxis("Vertical"));
        if (battle.tc?.GetStick(ZoltInput.STICK_FIRE) is { } stick) Aim(stick);
        if (!Input.Typing) PressKeys(battle);
        if (!freezed) TellWay(analogMove, DeadZone, controlFire1);
    }

    /// <summary>With a mouse he always faces the pointer; a finger's stick turns him while it is held, and otherwise his way does.</summary>
    void Aim(TouchStick stick)
    {
        (controlFire1, controlFire1Down, controlFire1Up) = (stick.Pressed(), stick.JustPressed(), stick.JustReleased());
        var aim = stick.GetVec();
        controlAimDown = aim.Length() > playerConfig.manualAimDist;
        if (pointerAtTurn is { } then && Vector2.Distance(then, Input.Pointer) < StillHand) return;
        pointerAtTurn = null;
        if (!controlAimDown) aim = PointerAim.Way(this) ?? analogMove;
        if (aim == Vector2.Zero) return;
        rotationY = 0;
        rotationX = teamTurn + MathF.Atan2(aim.X, aim.Y) * Angles.ToDegrees;
    }

    /// <summary>On foot and in a vehicle, where the first digits mean seats.</summary>
    void PressKeys(BattleControllerScript battle)
    {
        if (freezed) return;
        foreach (var (key, slot) in BattleKeys.Slots.AsSpan(isDriveTransport ? BattleKeys.Seats : 0))
            if (ZoltInput.GetKeyDown(key)) ChoseFastInventar(slot);
        if (ZoltInput.GetKeyDown(BattleKeys.AimAtFoe)) battle.hud?.ShowWeaponsSelect();
        if (ZoltInput.GetKeyDown(BattleKeys.Take)) PickupItemTrigger();
        if (!canShoot) return;
        if (Input.Scrolled != 0) ChoseFastInventarWheel(Input.Scrolled > 0 ? -1 : 1);
        if (ZoltInput.GetKeyDown(BattleKeys.TakeAim) && weaponGOScript is not null && !rechargingWeapon) aimMode = !aimMode;
    }

    /// <summary>Tells the other clients how the avatar starts, stops and turns, before its next place reaches them.</summary>
    public void TellWay(Vector2 way, float least, bool fires = false)
    {
        var code = Bit(way.Y > least, 0) | Bit(way.Y < -least, 1) | Bit(way.X < -least, 2) | Bit(way.X > least, 3) | Bit(fires, 5);
        if (code == lastInputCode) return;
        lastInputCode = code;
        if (Net.Client.Players.Count > 1) view?.Send(nameof(_RcvInput), Receivers.Others, code);
    }

    static int Bit(bool set, int number) => set ? 1 << number : 0;
}
