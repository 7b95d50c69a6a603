using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The client of the game server.</summary>
public partial class ServerScript : Component
{
    /// <summary>The downloaded map of the battle being entered.</summary>
    public byte[]? mapBytes;
}
