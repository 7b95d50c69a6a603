using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets a switch's lamp show how it stands.</summary>
public sealed class TriggerChangeMaterial : Component
{
    public required Material onMaterial, offMaterial;

    [Hears(Messages.SwitchState)] void SetState(int state) => Object.Get<MeshRenderer>()?.Material = state != 0 ? onMaterial : offMaterial;
}
