using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On the template of an item that an avatar places or uses on himself.</summary>
public class MagicItem : Component
{
    /// <summary>The game item's number; the catalogue writes it before a battle.</summary>
    public int itemid;
}
