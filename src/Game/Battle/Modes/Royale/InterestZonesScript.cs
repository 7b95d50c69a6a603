using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Cuts a large world into zones, so that nobody has to hear of everybody: an avatar speaks to the zone in which it stands, and a client
/// listens to that of its player and to those around it. It stands at the world's south-western corner.
/// </summary>
public sealed class InterestZonesScript : Component
{
    const int Listened = 9;
    const float Near = 1.2f;                     // zones from the middle of the own one

    /// <summary>Zones from west to east, and from south to north.</summary>
    public int length = 10, width = 10;

    /// <summary>The size of the world in blocks.</summary>
    internal Vector2 size;

    /// <summary>The groups that this client listens to, the own zone's first; -1 before it knows where it is.</summary>
    public byte[] enabledZones { get; private set; } = [];

    public int myZoneId { get; private set; } = -1;

    Vector2 Zone => size / new Vector2(length, width);

    protected override void OnStart()
    {
        if (Zolt.WHS is { } world) size = new(world.sizeX, world.sizeZ);
    }

    public int GetIndexFromPosition(Vector3 place)
    {
        var (column, row) = Cell(place);
        return column + row * length;
    }

    (int Column, int Row) Cell(Vector3 place)
    {
        var way = (new Vector2(place.X, place.Z) - Corner) / Zone;
        return (Math.Clamp((int)way.X, 0, length - 1), Math.Clamp((int)way.Y, 0, width - 1));
    }

    Vector2 Corner => new(Transform.Position.X, Transform.Position.Z);

    /// <summary>The group of the zone in which something stands.</summary>
    public byte GroupAt(Vector3 place) => (byte)(GetIndexFromPosition(place) + 1);

    /// <summary>Listens anew if the player has come into another zone, or back into the room.</summary>
    public void Listen(Vector3 place, bool reconnect)
    {
        if (CheckInterestZone(place, reconnect)) Net.Client.SetGroups([], enabledZones);
    }

    /// <summary>Follows the player into another zone; true if he has come into one.</summary>
    public bool CheckInterestZone(Vector3 place, bool reconnect)
    {
        var zone = GetIndexFromPosition(place);
        if (zone == myZoneId && !reconnect) return false;
        myZoneId = zone;
        var (column, row) = Cell(place);
        var groups = new List<byte>(Listened) { (byte)(zone + 1) };
        for (var z = Math.Max(0, row - 1); z <= Math.Min(width - 1, row + 1); z++)
            for (var x = Math.Max(0, column - 1); x <= Math.Min(length - 1, column + 1); x++)
                if (x != column || z != row) groups.Add((byte)(x + z * length + 1));
        enabledZones = [.. groups];
        return true;
    }

    /// <summary>Whether something is near enough to the player's zone to matter to him.</summary>
    public bool CheckWhatInZone(Vector3 place)
    {
        if (myZoneId < 0) return true;
        var middle = Corner + (new Vector2(myZoneId % length, myZoneId / length) + new Vector2(0.5f)) * Zone;
        var way = Vector2.Abs(new Vector2(place.X, place.Z) - middle) / Zone;
        return way is { X: < Near, Y: < Near };
    }
}
