namespace Vantor.Rooms;

/// <summary>
/// Somebody who takes part in a room. The game makes records of its own for its bots: actor number 0, an own name, and
/// properties that are never sent.
/// </summary>
public class Player(string name) : PropertyOwner
{
    /// <summary>Rises in order of joining; 0 outside a room and for bots.</summary>
    public int ActorNumber { get; internal set; }
    public string Name { get; set; } = name;

    /// <summary>Empty for others in a room that does not publish user ids.</summary>
    public string UserId { get; internal set; } = "";
    public bool IsLocal => Client is not null && Client.LocalPlayer == this;

    /// <summary>The player's link is lost, but his seat waits for him.</summary>
    public bool IsInactive { get; internal set; }

    /// <summary>Anything the game wants to find again by the player, such as his avatar. It is never sent.</summary>
    public object? Tag { get; set; }

    public override string ToString() => Name;
}
