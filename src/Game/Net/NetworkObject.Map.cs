using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Vehicles, which the master brings back, and the map's doors and switches, whose state is each client's own.
partial class NetworkObject
{
    /// <summary>The vehicle of a point that counts as occupied is lost so far in the future.</summary>
    const float Occupied = 999999;

    static WorldHolderScript? World => Zolt.WHS;

    static bool Knows(int point) => World is { } world && (uint)point < (uint)world.transportRespawnS.Length;

    // ---- vehicles, by the place of their point in the map's list ----

    /// <summary>The master's tick finds a point without a vehicle.</summary>
    public void RequestToRespawnTransport(int point) => Call(nameof(_RequestToRespawnTransport), Receivers.All, point);

    /// <summary>Tells that a vehicle is lost: from now on its point waits for the next one. Called on its owner's client.</summary>
    public void TransportDead(int point) => Call(nameof(_TransportDead), Receivers.All, point);

    [RoomMessage(From.Master)]
    void _RequestToRespawnTransport(int point)
    {
        if (!Net.Client.IsMaster || !Knows(point) || World is not { } world) return;
        var place = world.transportRespawnS[point];
        if (Time.Now - world.transportLastDieTime[point] < place.SecondsToRespawn) Call(nameof(_TransportAlifeYet), Receivers.All, point);
        else place.OrderToCreateTransport(point);
    }

    [RoomMessage(From.Master)]
    void _TransportAlifeYet(int point)
    {
        if (Knows(point)) World?.transportLastDieTime[point] = Time.Now + Occupied;
    }

    /// <summary>Vehicles belong to the room, and so to its master.</summary>
    [RoomMessage(From.Master)]
    void _TransportDead(int point)
    {
        if (Knows(point)) World?.transportLastDieTime[point] = Time.Now;
    }

    // ---- doors and switches ----

    /// <summary>Opens or closes a door here.</summary>
    /// <param name="id">Made from its cell.</param>
    public void ChangeItemState(int id, int newState) => World?.FindItem(id)?.Send(Messages.ItemState, newState);

    /// <summary>Changes a door of blocks, a lift or a force field here. The corners and the kind of one never change.</summary>
    /// <param name="id">Its own number.</param>
    /// <param name="playerId">Whoever did it; nobody asks.</param>
    public void SetAAParameters(int x1, int y1, int z1, int x2, int y2, int z2, int type, int materialType, int status, int coordState,
        int soundType, int prop1, int prop2, int prop3, int id, int playerId) =>
        World?.FindAA(id)?.Get<ActionAreaScript>()?.UpdateParameters(
            x1, y1, z1, x2, y2, z2, type, materialType, status, coordState, soundType, prop1, prop2, prop3, id);
}
