using System.Text;
using Vantor.Rooms;

namespace Vantor.Server;

/// <summary>
/// What is said in the rooms of the languages and of the clans, whichever way it comes: the lobby's chat and a clan's own page show
/// the same lines.
/// </summary>
sealed class ChatRooms(PlayerStore store, TimeProvider clock)
{
    public const int Languages = 5;

    const int LongestLine = 300, LongestKey = 64;

    /// <summary>Everybody may say some lines at once, and then as many as one can read: the seconds from one to the next.</summary>
    const int LinesAtOnce = 5, BetweenLines = 1;

    /// <summary>By the player's number. It has no lock: only transactions ask it, and they take turns.</summary>
    readonly Allowances<int> spoken = new();

    /// <summary>The numbers below are the languages'.</summary>
    public static int OfClan(int clan) => Languages + clan;

    /// <summary>False if there is nothing to say, or he talks too much.</summary>
    public bool Say(Ledger ledger, Player player, int room, string text, string key)
    {
        if (key.Length > LongestKey) key = "";
        if (key != "" && ledger.HasSaid(player, key)) return true;
        var line = Clean(text);
        var now = clock.GetElapsedTime(0).TotalSeconds;
        if (line == "" || !spoken.Allows(player.Id, now, BetweenLines, early: (LinesAtOnce - 1) * BetweenLines)) return false;
        ledger.Say(player, room, line, key, clock.GetUtcNow().UtcDateTime);
        return true;
    }

    /// <summary>A text as one line, not too long; some signs take two places and are not cut apart.</summary>
    static string Clean(string text)
    {
        var line = new StringBuilder(text);
        for (var i = 0; i < line.Length; i++)
            if (char.IsControl(line[i])) line[i] = ' ';
        var clean = line.ToString().Trim();
        if (clean.Length <= LongestLine) return clean;
        return clean[..(char.IsHighSurrogate(clean[LongestLine - 1]) ? LongestLine - 1 : LongestLine)];
    }

    /// <summary>What was said since then; waits for something if there is nothing yet.</summary>
    /// <param name="rooms">Asked anew for each line: he may have left his clan while he waits.</param>
    /// <param name="turn">The asker's own queue: the players' file is his for one question at a time.</param>
    public async Task<(ChatLine[] Lines, int Last)> Since(
        int after, Func<Ledger, IEnumerable<int>> rooms, int most, TimeSpan patience, SemaphoreSlim turn, CancellationToken stopping)
    {
        using var longest = new CancellationTokenSource(patience, clock);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stopping, longest.Token);
        while (true)
        {
            var next = store.NextLine;           // before looking, or a line that comes in between wakes nobody
            await turn.WaitAsync(CancellationToken.None);
            try
            {
                using var ledger = store.Begin();
                var said = ledger.Said(after, rooms(ledger), most);
                if (said.Lines.Length > 0 || end.IsCancellationRequested) return said;
            }
            finally { turn.Release(); }
            await next.WaitAsync(end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }
}
