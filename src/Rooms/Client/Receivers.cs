namespace Vantor.Rooms;

/// <summary>Whom a message or an event reaches.</summary>
public enum Receivers
{
    Others,
    /// <summary>Everybody. A message runs on the sender at once, inside the call; an event comes back to him.</summary>
    All,
    /// <summary>Everybody in the relay's order, the sender too: where only one can win, all see the same one.</summary>
    AllInOrder,
    Master,
    /// <summary>Whoever owns the object; for messages only.</summary>
    Owner,
}
