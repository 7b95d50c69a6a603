using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Who sits where. The master gives one seat after the other away, so nobody gets another's; everybody speaks for his own avatar alone.
partial class TransportScript
{
    const float RoomToStand = 0.4f, HeightToStand = 0.9f;

    /// <summary>For each seat, the driver's first: where its occupant sits, and the way from there to where he gets out.</summary>
    public SceneObject[] driverTransform = [];
    public Vector3[] driverExitVector = [];

    /// <summary>Where the camera stands for each seat; none for the usual view.</summary>
    public SceneObject?[] driverCameraTransform = [];

    /// <summary>By seat: its occupant shoots with his own weapon.</summary>
    public bool[] driverCanUseOwnWeapon = [];

    /// <summary>By seat: the online ids of those who sit there, 0 for nobody.</summary>
    public int[] driversId { get; private set; } = [];

    PlayerScript?[] drivers = [];

    /// <summary>The seat has a gun of the vehicle.</summary>
    public virtual bool HasGun(int driverNum) => false;

    public int maxDrivers => driverTransform.Length;

    protected PlayerScript? Driver => drivers[0];

    /// <summary>The local player's seat, or -1.</summary>
    int LocalSeat => Array.FindIndex(drivers, static driver => driver is { isLocal: true });

    public Transform GetDriveTransform(int driverNum) => driverTransform[driverNum].Transform;

    bool IsSeat(int number) => (uint)number < (uint)maxDrivers;

    /// <summary>The sender steers that avatar.</summary>
    static PlayerScript? OwnOf(in MessageInfo info, int playerId, BattleControllerScript battle) =>
        battle.FindPlayerById(playerId) is { IsAlive: true } avatar && info.Sender == avatar.view?.Owner ? avatar : null;

    bool MayAnswer(Player? asker, string question, BattleControllerScript battle) => battle.NO.MayAnswer(asker, question, view?.ViewId ?? 0);

    /// <summary>A part of it, or a friend in another seat: the shots of those who sit here don't end there.</summary>
    public bool LetsPass(PlayerScript shooter, SceneObject thing) => thing.IsPartOf(Object)
        || Array.Exists(drivers, other => other is not null && other != shooter && thing.IsPartOf(other.Object) && !Targets.IsFoe(shooter, other));

    // ---- getting in ----

    /// <summary>Called by an avatar that stands before it: its player wants a seat.</summary>
    [Hears(Messages.Board)]
    public void TryToDrive(int playerId)
    {
        isAwaited = true;
        Tell(nameof(_TryToDrive), Receivers.Master, playerId);
    }

    /// <summary>The local player has asked for a seat. Nobody is put into one against his will.</summary>
    bool isAwaited;

    [RoomMessage(From.Anyone)]
    public void _TryToDrive(int playerId, MessageInfo info)
    {
        if (isDead || Zolt.BCS is not { } battle || OwnOf(info, playerId, battle) is not { dead: false, isDriveTransport: false }
            || !MayAnswer(info.Sender, nameof(_TryToDrive), battle)) return;
        var free = Array.IndexOf(driversId, 0);
        if (free < 0) SendNoPlaceToDrive(playerId);
        else Tell(nameof(_GetInTransport), Receivers.All, playerId, free);
    }

    [RoomMessage(From.Master)]
    public void _GetInTransport(int playerId, int placeToDrive)
    {
        if (IsSeat(placeToDrive) && !isDead && Zolt.BCS is { } battle) Seat(playerId, placeToDrive, battle);
    }

    void Seat(int playerId, int place, BattleControllerScript battle)
    {
        if (battle.FindPlayerById(playerId) is not { IsAlive: true } avatar) return;
        if (avatar is { isLocal: true, isDriveTransport: false } && !isAwaited && !IsLost(battle))
        {
            if (MayAnswer(Net.Client.Master, nameof(Seat), battle)) ExitDrive(playerId);        // the others see him there
            return;
        }
        isAwaited &= !avatar.isLocal;
        if (avatar.isLocal) battle.LostSeat = null;
        (driversId[place], drivers[place]) = (playerId, avatar);
        avatar.DriveTransport(this, place);
        if (place == 0 && Object.Get<SoundSource>() is { Playing: false } engine) engine.Play();
        if (avatar is { isLocal: true, dead: true }) ExitDrive(playerId);        // the player has died since he asked for the seat
    }

    // ---- another seat ----

    /// <summary>The digits take the seats in their order.</summary>
    void ChooseSeat(int present)
    {
        for (var place = 0; place < BattleKeys.Seats; place++)
            if (ZoltInput.GetKeyDown('1' + place)) Tell(nameof(_TryChangePlace), Receivers.Master, present, place);
    }

    [RoomMessage(From.Anyone)]
    public void _TryChangePlace(int oldPlace, int newPlace, MessageInfo info)
    {
        if (isDead || !IsSeat(oldPlace) || Zolt.BCS is not { } battle || OwnOf(info, driversId[oldPlace], battle) is null
            || !MayAnswer(info.Sender, nameof(_TryChangePlace), battle)) return;
        var playerId = driversId[oldPlace];
        if (IsSeat(newPlace) && driversId[newPlace] == 0) Tell(nameof(_ChangePlace), Receivers.All, oldPlace, newPlace, playerId);
        else SendNoPlaceToDrive(playerId);
    }

    /// <summary>
    /// Moves an avatar to another seat. Its player may have got out since he asked: then his old seat is empty, and nothing changes.
    /// </summary>
    [RoomMessage(From.Master)]
    public void _ChangePlace(int oldPlace, int newPlace, int playerId)
    {
        if (!IsSeat(oldPlace) || !IsSeat(newPlace) || driversId[oldPlace] != playerId || Zolt.BCS is not { } battle) return;
        Vacate(oldPlace);
        Seat(playerId, newPlace, battle);
    }

    void SendNoPlaceToDrive(int playerId) => Tell(nameof(_SendNoPlaceToDrive), Receivers.All, playerId);

    [RoomMessage(From.Master)]
    public void _SendNoPlaceToDrive(int playerId)
    {
        if (Zolt.BCS is not { } battle || playerId != battle.playerId) return;
        GiveUpSeat(battle);
        Zolt.GPS?.printMessage(Localize.T("no_place_to_drive"), Color.Red);
    }

    // ---- getting out ----

    /// <summary>Takes somebody out, for everybody. Whoever led it says last where it is and how fast it rolls.</summary>
    public void ExitDrive(int playerId)
    {
        if (Net.Client.InRoom && LocalSeat == 0) NetSender(0);
        Tell(nameof(_ExitDrive), Receivers.All, playerId);
    }

    [RoomMessage(From.Anyone)]
    public void _ExitDrive(int playerId, MessageInfo info)
    {
        if (Zolt.BCS is { } battle && OwnOf(info, playerId, battle) is not null && Array.IndexOf(driversId, playerId) is >= 0 and var seat) TakeOut(seat);
    }

    void ExitAll()
    {
        for (var seat = 0; seat < maxDrivers; seat++) TakeOut(seat);
    }

    void TakeOut(int seat)
    {
        var leaver = drivers[seat];
        Vacate(seat);
        if (leaver.IsAlive) leaver.ExitTransport(WayOut(seat));
    }

    void Vacate(int seat)
    {
        (driversId[seat], drivers[seat]) = (0, null);
        if (seat == 0) Object.Get<SoundSource>()?.Stop();
    }

    /// <summary>The place to get out: beside the seat, or where else there is room. Nobody gets out into a wall.</summary>
    Vector3 WayOut(int seat)
    {
        var upright = Angles.Rotation(0, Angles.YawOf(Transform.Forward));
        var from = GetDriveTransform(seat).Position;
        for (var next = 0; next < maxDrivers; next++)
        {
            var way = Vector3.Transform(driverExitVector[(seat + next) % maxDrivers], upright);
            if (IsFree(from, from + way)) return way;
        }
        return new Vector3(0, HeightToStand, 0);
    }

    static bool IsFree(Vector3 from, Vector3 place)
    {
        var breast = place + new Vector3(0, HeightToStand, 0);
        return !Physics.Blocked(from + new Vector3(0, HeightToStand, 0), breast, GameLayerMask.solid)
            && Physics.Overlap(breast, RoomToStand, new Collider[1], GameLayerMask.solid) == 0;
    }

    /// <summary>Whoever has left the room sits there no more.</summary>
    void ClearEmptyDrivers()
    {
        for (var seat = 0; seat < maxDrivers; seat++)
            if (driversId[seat] != 0 && !drivers[seat].IsAlive) Vacate(seat);
    }

    // ---- who comes later ----

    bool knows;

    /// <summary>Everybody but the owner asks, until he is answered.</summary>
    void SendMeParams()
    {
        knows |= IsMine;
        if (!knows) Tell(nameof(_SendMeParams), Receivers.Owner);
        else if (IsMine && Zolt.BCS is { ps: { IsAlive: true } own, LostSeat: { } lost } battle && IsLost(battle))
            Tell(nameof(_GetInTransport), Receivers.All, own.onlineId, lost.Seat);           // nobody has stayed who would still see him there
    }

    /// <summary>The local player is back from a broken link. Whoever has stayed still sees him in his seat.</summary>
    public void AskAgain()
    {
        if (!knows) return;
        ClearEmptyDrivers();                     // his last avatar may still be here
        knows = false;
        SendMeParams();
    }

    /// <summary>The local player sat here when his link broke.</summary>
    bool IsLost(BattleControllerScript battle) => battle.LostSeat is { } lost && lost.Vehicle == view?.ViewId;

    /// <summary>There is no seat to come back to. Later he would be fetched from wherever he is.</summary>
    void GiveUpSeat(BattleControllerScript battle)
    {
        if (IsLost(battle)) battle.LostSeat = null;
    }

    [RoomMessage(From.Anyone)]
    public void _SendMeParams(MessageInfo info)
    {
        if (!IsMine || info.Sender is not { IsLocal: false } asker || Zolt.BCS is not { } battle || !MayAnswer(asker, nameof(_SendMeParams), battle)) return;
        NetSender(0);                            // if the asker drives it, nobody else tells him where it stands
        view?.Send(nameof(_HereAreMyParams), asker, transportId, Net.Client.LocalPlayer.ActorNumber, (float)health, driversId);
    }

    /// <summary>The owner's word on everything that happened before.</summary>
    [RoomMessage(From.Master)]
    public void _HereAreMyParams(int transportId, int transportOwner, float transportHealth, int[] driversId)
    {
        if (IsMine || driversId.Length != maxDrivers || Zolt.BCS is not { } battle) return;
        (knows, this.transportId) = (true, transportId);
        TakeHealth(transportHealth);
        for (var seat = 0; seat < maxDrivers; seat++)
            if (driversId[seat] != 0 && driversId[seat] != this.driversId[seat]) Seat(driversId[seat], seat, battle);
        // The owner is himself back from a broken link, and has never seen him there.
        if (IsLost(battle) && battle.ps is { IsAlive: true } own) TryToDrive(own.onlineId);
    }
}
