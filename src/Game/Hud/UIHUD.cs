using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The picture over a battle.</summary>
public class UIHUD : Component
{
    /// <summary>Shows the item in hand: that of the player's quick slots, or of what he found in this battle.</summary>
    public virtual void SetItemIcon(bool fromPlayer) { }
}
