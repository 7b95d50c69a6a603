using Vantor.Game;

namespace Vantor.Server;

/// <summary>
/// Clients find rooms by themselves. Only a player who asks right after another has to ask again: by then that one's room can be seen, and
/// friends who press PLAY together meet.
/// </summary>
sealed class Matchmaking(TimeProvider clock)
{
    const string Look = "fallback";
    const int MostWaiting = 1000;
    const int LongestKey = 64;           // a thousand of any length would fill the memory

    static readonly TimeSpan untilSeen = TimeSpan.FromSeconds(1), untilAskedAgain = TimeSpan.FromSeconds(10);

    /// <summary>When somebody was last sent to look for a room, by what he wanted to play.</summary>
    readonly Dictionary<int, DateTimeOffset> sent = [];

    /// <summary>By the key that a client keeps while it searches: when it was asked to wait. None is asked twice.</summary>
    readonly Dictionary<string, DateTimeOffset> waiting = [];

    public string Answer(SignedForm form)
    {
        if (form.Has("accept")) return Look;             // a lobby tells of itself: the relay lists it anyway
        var (kind, now) = (form.Int("gt"), clock.GetUtcNow());
        lock (sent)
        {
            Forget(sent, untilSeen, now);
            Forget(waiting, untilAskedAgain, now);
            if (waiting.Remove(form["key"])) return Look;
            if (sent.ContainsKey(kind) && waiting.Count < MostWaiting && form["key"].Length <= LongestKey)
            {
                waiting[form["key"]] = now;
                return OnlineManager.AskAgain;
            }
            sent[kind] = now;
            return Look;
        }
    }

    static void Forget<T>(Dictionary<T, DateTimeOffset> times, TimeSpan after, DateTimeOffset now) where T : notnull
    {
        foreach (var (key, time) in times)
            if ((now - time).Duration() >= after) times.Remove(key);
    }
}
