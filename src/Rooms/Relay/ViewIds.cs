using System.Collections;

namespace Vantor.Rooms;

/// <summary>
/// The numbers of a room's objects. They rise through the whole range before any is used again, because a message to an
/// object that has just gone must not reach a new one.
/// </summary>
sealed class ViewIds
{
    /// <summary>Lower numbers belong to objects that were placed in a scene.</summary>
    public const int First = 1000, Last = short.MaxValue;

    /// <summary>What a seat starts with, more than a player makes within one round trip.</summary>
    public const int FullStock = 300;

    const int RefillBelow = 200;

    readonly BitArray taken = new(Last + 1);
    int next = First;

    /// <summary>What a seat gets when it runs low; nothing while it has enough.</summary>
    public IdStock Refill(Seat seat)
    {
        var granted = new IdStock();
        if (seat.ViewIds.Count >= RefillBelow) return granted;
        for (var searched = First; searched <= Last && seat.ViewIds.Count < FullStock; searched++)
        {
            var id = next;
            next = id == Last ? First : id + 1;
            if (taken[id]) continue;
            taken[id] = true;
            seat.ViewIds.Add(id, 1);
            granted.Add(id, 1);
        }
        return granted;
    }

    /// <summary>A client uses its numbers in order; any other is not its own.</summary>
    public static bool Spend(Seat seat, int viewId)
    {
        if (viewId == 0 || seat.ViewIds.Next != viewId) return false;
        seat.ViewIds.Take();
        return true;
    }

    public void Free(int viewId) => taken[viewId] = false;

    public void FreeUnspent(Seat seat)
    {
        while (seat.ViewIds.Count > 0) Free(seat.ViewIds.Take());
    }
}
