namespace Vantor.Rooms;

/// <summary>What the room does with an event beside passing it on.</summary>
public enum EventCache
{
    None,
    /// <summary>Keeps it for players who join later, as long as its sender has his seat.</summary>
    Keep,
    /// <summary>Takes this sender's kept events of the code away; nobody is told.</summary>
    Remove,
}
