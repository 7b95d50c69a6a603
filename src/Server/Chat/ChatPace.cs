using System.Collections.Concurrent;

namespace Vantor.Server;

/// <summary>Everybody may say some lines at once, and then as many as one can read.</summary>
sealed class ChatPace
{
    static readonly TimeSpan line = TimeSpan.FromSeconds(1), most = 5 * line;

    /// <summary>By the player's number, the time up to which his lines have used up his share.</summary>
    readonly ConcurrentDictionary<int, DateTimeOffset> spoken = [];

    public bool Allows(int player, DateTimeOffset now)
    {
        var until = spoken.GetValueOrDefault(player);
        if (until < now || until > now + most) until = now;            // the machine's clock may have been set back
        if (until + line > now + most) return false;
        spoken[player] = until + line;
        return true;
    }
}
