using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// An avatar in a vehicle, which carries it. Its player gets out, uses what he carries, and shoots where his seat lets him.
partial class PlayerScript
{
    /// <summary>The vehicle in which it sits.</summary>
    public TransportScript? transportToDriveScript { get; private set; }

    /// <summary>The avatar's seat in the vehicle; the first is the driver's.</summary>
    public int transportToDrivePlace { get; private set; }

    public bool isDriveTransport => transportToDriveScript is not null;

    /// <summary>The avatar can shoot and reload its own weapon: always on foot, in a vehicle where its seat allows that. A driver's doesn't.</summary>
    public bool canShoot => transportToDriveScript is not { } vehicle || vehicle.driverCanUseOwnWeapon.ElementAtOrDefault(transportToDrivePlace);

    /// <summary>The player can take aim: with his own weapon, or with the gun of his seat.</summary>
    public bool canAim => canShoot || transportToDriveScript is { } vehicle && vehicle.HasGun(transportToDrivePlace);

    /// <summary>Takes a seat, or another one. The seats' own word leads here, on every client.</summary>
    public void DriveTransport(TransportScript vehicle, int placeToDrive)
    {
        (transportToDriveScript, transportToDrivePlace) = (vehicle, placeToDrive);
        controller?.Enabled = false;             // a body that merely meets nothing would still lift the hull
        StopAiming();
        shootingSectorController?.ClearMesh();
        folow?.SetTemporaryTransform(vehicle.driverCameraTransform.ElementAtOrDefault(placeToDrive));
        ShowName(!dead);
        Sit(vehicle);
    }

    /// <param name="exitVector">From the seat to where it stands then.</param>
    public void ExitTransport(Vector3 exitVector)
    {
        if (!isDriveTransport) return;
        transportToDriveScript = null;
        controller?.Enabled = true;
        folow?.UnsetTemporaryTransform();
        ShowName(!dead);
        MoveTo(myTransform.Position + exitVector);
    }

    public override bool IsOwn(SceneObject thing) => base.IsOwn(thing) || transportToDriveScript is { } vehicle && vehicle.LetsPass(this, thing);

    protected override IEnumerable<Collider> Body =>
        transportToDriveScript is { } vehicle ? [.. base.Body, .. vehicle.Object.AllBelow<Collider>()] : base.Body;

    /// <summary>Follows the seat after everything has moved, or the avatar would trail behind it.</summary>
    protected override void OnLateUpdate()
    {
        if (transportToDriveScript is not { } vehicle) return;
        if (vehicle.IsAlive) Sit(vehicle);
        else ExitTransport(Vector3.Zero);
    }

    /// <summary>Keeps the avatar in its seat. It looks ahead with the vehicle, unless its player aims.</summary>
    void Sit(TransportScript vehicle)
    {
        var seat = vehicle.GetDriveTransform(transportToDrivePlace);
        if (!canAim) Turn(Angles.YawOf(seat.Forward));
        var turn = !canAim ? seat.Rotation : isLocal ? Angles.Rotation(0, rotationX) : correctPlayerRot;
        myTransform.SetPose(seat.Position, turn);
        Steer(seat.Position, turn, vehicle.Velocity);
    }

    /// <summary>Runs a frame of the local avatar while it sits in a vehicle.</summary>
    void Ride(TransportScript vehicle, BattleControllerScript battle)
    {
        anim?.Set("speed", 0);
        DieBelowWorld();
        if (paused || battle.startFreeze || freezed) return;
        battle.hud?.ActivityMessage($"{BattleKeys.Letter(BattleKeys.Use)}: {Localize.T(vehicle.HasGun(0) ? "ui_leave_gun" : "ui_get_out")}", Color.White, "", showKey: false);
        if (ZoltInput.GetKeyDown(BattleKeys.Use))
        {
            vehicle.ExitDrive(onlineId);
            return;
        }
        if (canAim && battle.tc?.GetStick(ZoltInput.STICK_FIRE) is { } stick) UseFireStick(stick);
        if (!Input.Typing) PressKeys(battle);
        if (canShoot) UseWeapon(battle);
    }
}
