namespace Vantor.Engine;

/// <summary>Who may send a room message. What a client tells itself always counts.</summary>
public enum From
{
    /// <summary>The player whose object it is: its maker, or the master for objects of the scene and of the room.</summary>
    Owner,
    /// <summary>The master of the moment.</summary>
    Master,
    /// <summary>Everybody: the method judges by itself whether it can be true.</summary>
    Anyone,
}
