using Vantor.Rooms;

namespace Vantor.Battles.Tests;

/// <summary>
/// The time in which a whole battle happens: its room server, and all that is on its way there and back. Nobody waits for a clock. One thing
/// comes after the other, as fast as the machine can and each time in the same order.
/// </summary>
sealed class Timeline
{
    readonly PriorityQueue<Action, (double When, int Number)> coming = new();
    int number;

    public RoomServer Rooms { get; } = new() { PublishUserIds = true };

    /// <summary>Milliseconds since the beginning.</summary>
    public double Now { get; private set; }

    public void After(double delay, Action what) => coming.Enqueue(what, (Now + delay, number++));

    public void Advance(double by)
    {
        var end = Now + by;
        while (coming.TryPeek(out var what, out var at) && at.When <= end)
        {
            coming.Dequeue();
            GoTo(at.When);
            what();
        }
        GoTo(end);
    }

    void GoTo(double when) => Rooms.Advance((long)(Now = when));
}
