using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the local player's keys, pointer and sticks ask of his avatar.
partial class PlayerScript
{
    const float DeadZone = 0.02f;

    /// <summary>The avatar takes no input, as while a menu is open.</summary>
    public bool paused;

    /// <summary>The push of the walking stick: right and up on the screen.</summary>
    protected Vector2 analogMove;

    int lastInputCode;

    void LetGo()
    {
        analogMove = Vector2.Zero;
        LetGoOfTrigger();
    }

    void PlayerInput(BattleControllerScript battle)
    {
        analogMove = new Vector2(ZoltInput.GetAxis("Horizontal"), ZoltInput.GetAxis("Vertical"));
        if (battle.tc?.GetStick(ZoltInput.STICK_FIRE) is { } stick) UseFireStick(stick);
        if (!Input.Typing) PressKeys(battle);
        if (!freezed) TellWay(analogMove, DeadZone, controlFire1);
    }

    void UseFireStick(TouchStick stick)
    {
        FeelTrigger(stick);
        Aim(stick);
    }

    /// <summary>On foot and in a vehicle, where the first digits mean seats.</summary>
    void PressKeys(BattleControllerScript battle)
    {
        if (freezed) return;
        foreach (var (key, slot) in BattleKeys.Slots.AsSpan(isDriveTransport ? BattleKeys.Seats : 0))
            if (ZoltInput.GetKeyDown(key)) ChoseFastInventar(slot);
        if (ZoltInput.GetKeyDown(BattleKeys.AimAtFoe)) battle.hud?.ShowWeaponsSelect(this);
        if (ZoltInput.GetKeyDown(BattleKeys.Take)) PickupItemTrigger();
        if (!canShoot) return;
        if (Input.Scrolled != 0) ChoseFastInventarWheel(Input.Scrolled > 0 ? -1 : 1);
        if (ZoltInput.GetKeyDown(BattleKeys.TakeAim) && weaponGOScript is not null && !rechargingWeapon) SwitchAim();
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
