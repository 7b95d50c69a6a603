namespace Vantor.Server;

/// <summary>Somebody who has signed in to the chat.</summary>
sealed class ChatMember(string uid)
{
    /// <summary>He may say some lines at once, and then as many as one can read.</summary>
    static readonly TimeSpan line = TimeSpan.FromSeconds(1), most = 5 * line;

    public string Uid => uid;

    /// <summary>The newest line that he was sent.</summary>
    public int Seen { get; set; }

    /// <summary>Until when he has spoken for. It stays his when he signs in anew.</summary>
    public DateTimeOffset Spoken { get; set; }

    public bool MaySpeak(DateTimeOffset now)
    {
        var spoken = Spoken < now || Spoken > now + most ? now : Spoken;             // the machine's clock may have been set back
        if (spoken + line > now + most) return false;
        Spoken = spoken + line;
        return true;
    }
}
