using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The number that an entry stands for.</summary>
public class IndexItem : Component
{
    public int index;
}
