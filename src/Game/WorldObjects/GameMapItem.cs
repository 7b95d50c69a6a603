using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A map item that keeps a state record in the map file.</summary>
public abstract class GameMapItem : Component
{
    public virtual void LoadMap(ZoltStream stream) { }
}
