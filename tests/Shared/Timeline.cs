using Vantor.Rooms;

namespace Vantor;

/// <summary>
/// The time in which players meet: their room server, and all that is on its way there and back. Nobody waits for a clock. One thing comes
/// after the other, as fast as the machine can and each time in the same order.
/// </summary>
sealed class Timeline
{
    const double Patience = 120_000;     // ms

    readonly PriorityQueue<Action, (double When, int Number)> coming = new();
    readonly Dictionary<string, Talk> talks = [];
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

    /// <summary>Takes a step again and again, until it is so.</summary>
    /// <param name="state">What a failure tells of the moment at which it gave up.</param>
    public void Until(Func<bool> so, Action step, Func<string>? state = null)
    {
        for (var end = Now + Patience; !so(); step())
            if (Now > end) Assert.Fail($"Waited in vain. {state?.Invoke()}");
    }

    /// <summary>Knows how often a player has come into rooms, on all his lines together.</summary>
    public Talk TalkOf(string player) => talks.TryGetValue(player, out var talk) ? talk : talks[player] = new Talk(new RelaySettings().EntriesAtOnce);

    void GoTo(double when) => Rooms.Advance((long)(Now = when));
}
