using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Goes with a flag, and tells it who touches it away from its base.</summary>
public class FlagTouchScript : Component
{
    public required FlagScript fs;

    protected override void OnTriggerEnter(Collider other) => fs.TouchDropped(other);
    protected override void OnTriggerStay(Collider other) => fs.TouchDropped(other);
}
