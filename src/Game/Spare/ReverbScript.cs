using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Everything sounds as in a hall while the local player is inside the trigger.</summary>
public class ReverbScript : Component
{
    public required ReverbZone reverb;

    protected override void OnTriggerEnter(Collider other) => Switch(other, true);
    protected override void OnTriggerExit(Collider other) => Switch(other, false);

    void Switch(Collider other, bool on)
    {
        if (other.Object.Layer == Layers.ThisPlayer) reverb.Enabled = on;
    }
}
