using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a game type shows besides the clock; its controller writes the cells.</summary>
public class HUDStatus : Component
{
    public HUDValue[] values = [];
}
