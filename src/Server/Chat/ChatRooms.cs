namespace Vantor.Server;

/// <summary>The lines of all rooms, numbered in the order in which they came. Old ones are forgotten.</summary>
sealed class ChatRooms
{
    public const int Languages = 5;

    const int MostLines = 1000;

    readonly Lock access = new();
    readonly List<ChatLine> lines = [];
    TaskCompletionSource news = NewSignal();
    int last;

    public void Say(Player player, int room, string text, DateTime time)
    {
        TaskCompletionSource heard;
        lock (access)
        {
            lines.Add(new(++last, time, player.Uid, text, player.Name, room));
            if (lines.Count > MostLines) lines.RemoveAt(0);
            heard = news;
            news = NewSignal();
        }
        heard.SetResult();
    }

    /// <summary>What was said in a room since then; waits for something if there is nothing yet.</summary>
    public async Task<(ChatLine[] Lines, int Last)> Since(int after, int room, int most, TimeSpan patience, CancellationToken stopping)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        end.CancelAfter(patience);
        while (true)
        {
            Task next;
            lock (access)
            {
                // A client that remembers more than there is met this server before it was started anew.
                var found = lines.Where(line => line.Room == room && line.Id > (after > last ? 0 : after)).TakeLast(most).ToArray();
                if (found.Length > 0 || end.IsCancellationRequested) return (found, last);
                next = news.Task;
            }
            await next.WaitAsync(end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    static TaskCompletionSource NewSignal() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
