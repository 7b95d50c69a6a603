using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// A thing of the room that avatars board. The room's master gives its seats away and decides on its death; the driver's client moves it,
/// and the master's while nobody drives.
/// </summary>
public abstract partial class TransportScript : RoomThing
{
    public const string TransportTag = "Transport";

    const float FirstWord = 0.5f, BetweenWords = 0.25f, Again = 5;

    /// <summary>The place of its point in the map's list; -1 for one that stands in the map itself.</summary>
    public int transportId { get; private set; } = -1;

    bool initialized;

    /// <summary>This client moves it, and tells the others.</summary>
    protected bool IsLed => Driver is { } driver ? driver.isLocal : IsMine;

    public virtual Vector3 Velocity => Object.Get<Body>()?.Velocity ?? Vector3.Zero;

    // ---- what its kinds add ----

    protected virtual void TransportInit() { }

    /// <summary>Every frame in which the local player sits in it.</summary>
    protected virtual void TransportDrive(PlayerScript own, int driverNum, BattleControllerScript battle) { }

    /// <summary>Every frame, on every client.</summary>
    /// <param name="numPlace">The local player's seat, or -1.</param>
    protected virtual void TransportUpdate(int numPlace) { }

    /// <summary>Puts it somewhere at once.</summary>
    protected virtual void Place(Vector3 position, Quaternion rotation) => Transform.SetPose(position, rotation);

    /// <summary>Some times a second, where this client speaks for the seat.</summary>
    protected virtual void NetSender(int numPlace) { }

    // ---- its life ----

    protected override void OnCreate() => Init();

    /// <summary>A message may come before the first frame.</summary>
    void Init()
    {
        if (initialized) return;
        initialized = true;
        Object.Tag = TransportTag;
        (driversId, drivers) = (new int[maxDrivers], new PlayerScript?[maxDrivers]);
        health = maxHealth = initMaxHealth;
        TransportInit();
    }

    protected override void OnStart()
    {
        if (IsMine && transportId < 0) transportId = PointHere();
        if (Zolt.BCS?.lostVehicles.Remove(view?.ViewId ?? 0, out var last) == true)
        {
            Place(last.Place, last.Rotation);
            TakeHealth(last.Health);
        }
        SendMeParams();
        Call(nameof(SendMeParams), Again, Again);
        Call(nameof(TransportNetSend), FirstWord, BetweenWords);
    }

    protected override void OnDestroy()
    {
        ExitAll();
        if (_ragDoll.IsAlive) _ragDoll.Destroy();
    }

    /// <summary>Called by the spawn point that has made it. One point never has two vehicles.</summary>
    [Hears(Messages.RespawnPoint)]
    public void SetRespawnNum(int point)
    {
        if (Scenes.All<TransportScript>().Any(other => other != this && other.transportId == point)) Net.Destroy(Object);
        else transportId = point;
    }

    /// <summary>
    /// The point that has made it; -1 for one that stands in the map itself. Whoever comes back to an empty room finds nobody who tells him.
    /// </summary>
    int PointHere()
    {
        const float tolerance = 0.1f;
        return Array.FindIndex(Zolt.WHS?.transportRespawnS ?? [], point => Vector3.Distance(point.Transform.Position, Transform.Position) < tolerance);
    }

    protected override void OnUpdate()
    {
        if (isDead) return;
        var seat = LocalSeat;
        if (seat >= 0 && Zolt.BCS is { ps: { } own } battle)
        {
            TransportDrive(own, seat, battle);
            if (!own.paused && battle.gameProcess == BattleControllerScript.GameProcess.game) ChooseSeat(seat);
        }
        TransportUpdate(seat);
    }

    void TransportNetSend()
    {
        ClearEmptyDrivers();
        if (IsMine) TendDeath();
        if (isDead || !Net.Client.InRoom) return;
        for (var seat = 0; seat < maxDrivers; seat++)
            if (drivers[seat] is { } occupant ? occupant.isLocal : IsMine) NetSender(seat);
    }

    // ---- its word ----

    /// <summary>Four zeros from another client would lead nowhere.</summary>
    protected static bool IsTurn(Quaternion told) => told.LengthSquared() > 0.5f;

    /// <summary>The message comes from the client that moves it.</summary>
    protected bool FromLeader(in MessageInfo info) => info.Sender == (Driver is { } driver ? driver.view?.Owner : Net.Client.Master);
}
