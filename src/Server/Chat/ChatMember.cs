namespace Vantor.Server;

/// <summary>Somebody who has signed in to the chat.</summary>
sealed class ChatMember(string uid)
{
    public string Uid => uid;

    /// <summary>The newest line that he was sent.</summary>
    public int Seen { get; set; }
}
