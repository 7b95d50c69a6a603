using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A clock.</summary>
public class HUDTimer : Component
{
    /// <summary>Seconds; below 1 it shows 0.</summary>
    public int timer;
}
