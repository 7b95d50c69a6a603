using Vantor.Engine;

namespace Vantor.Game;

/// <summary>An avatar.</summary>
public class PlayerScript : Component
{
    /// <summary>0 red, 1 blue.</summary>
    public int team;
}
