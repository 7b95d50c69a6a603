namespace Vantor.Server;

/// <summary>Somebody who has signed in to the chat.</summary>
sealed class ChatMember(string uid)
{
    public string Uid => uid;

    /// <summary>The room of his language.</summary>
    public int Language { get; set; } = -1;

    /// <summary>The newest line that he says he has. An answer may be lost, so all that came later is sent once more.</summary>
    public int Heard { get; set; }

    /// <summary>Whoever asks for hundreds of things at once waits for himself, and not everybody for him.</summary>
    public SemaphoreSlim Turn { get; } = new(1);

    CancellationTokenSource waiting = new();

    /// <summary>Begins to wait for lines. A member waits once: whoever asks again has given up the last answer.</summary>
    /// <returns>Cancelled when he asks again, or when the other is.</returns>
    public CancellationTokenSource BeginToWait(CancellationToken ends)
    {
        var own = CancellationTokenSource.CreateLinkedTokenSource(ends);
        Interlocked.Exchange(ref waiting, own).Cancel();
        return own;
    }
}
