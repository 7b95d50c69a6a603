using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A cell that shows anything as text.</summary>
public class HUDValue : Component
{
    public object? value;
}
