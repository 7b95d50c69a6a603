using System.Collections;

namespace Vantor.Rooms;

/// <summary>A player's place in a room. It outlives his link for the room's time-to-live.</summary>
sealed class Seat(int actor, string userId, string name)
{
    const int LargestTable = 1 << 14;            // a newcomer is told all players' tables in one frame

    public int Actor => actor;
    public string UserId => userId;
    public string Name => name;
    public StoredTable Properties { get; } = new(LargestTable, LargestTable);

    /// <summary>None while the player is inactive.</summary>
    public Session? Session { get; set; }
    public bool Active => Session is not null;
    public long LostAt { get; set; }

    /// <summary>View ids that the client has not used yet.</summary>
    public IdStock ViewIds { get; } = new();

    readonly BitArray groups = new(256);

    public bool Hears(byte group) => group == 0 || groups[group];

    public void Leave(ReadOnlySpan<byte> left)
    {
        if (left.IsEmpty) groups.SetAll(false);
        foreach (var group in left) groups[group] = false;
    }

    public void Join(ReadOnlySpan<byte> joined)
    {
        foreach (var group in joined) groups[group] = true;
    }
}
