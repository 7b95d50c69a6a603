using System.Numerics;

namespace Vantor.Rooms;

/// <summary>An object that a client made for the whole room: what late joiners need to make it too.</summary>
public sealed class RoomObject
{
    public required int ViewId { get; init; }
    public required string Template { get; init; }
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; }
    public object?[]? Data { get; init; }

    /// <summary>Actor number of the player whose object it is; 0 for one of the room, which the master of the moment owns.</summary>
    public int Creator { get; init; }

    /// <summary>This client made it before its link broke, and the room has brought it back.</summary>
    public bool IsBack { get; init; }

    public byte Group { get; init; }
}
