using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Marks what the pool made.</summary>
public sealed class CachedObjectBehaviour : Component
{
    public Template? prototype;
}
