using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Shows how far shots stray.</summary>
public class HUDCrosshair : Component
{
    public void reset(float spread) { }
}
