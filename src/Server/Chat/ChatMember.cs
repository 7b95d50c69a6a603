namespace Vantor.Server;

/// <summary>Somebody who has signed in to the chat.</summary>
sealed class ChatMember(string uid, string name)
{
    public string Uid => uid;
    public string Name => name;

    /// <summary>The newest line that he was sent.</summary>
    public int Seen { get; set; }
}
