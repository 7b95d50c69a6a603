using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Joins one trigger to one target.</summary>
public class WireScript : Component
{
    public int id;

    /// <summary>In fifths of a second.</summary>
    public float delay;

    public TriggerTargetType targetType;
    public SceneObject? targetObj;
    public Vector3 targetCube;

    public void SetParameters(int triggerId_1, int triggerId_2, int delay, int targetType, int xt, int yt, int zt, int id)
    {
        var world = BlockWorld.WCS;
        (this.id, this.delay, this.targetType, targetCube) = (id, delay, (TriggerTargetType)targetType, new Vector3(xt, yt, zt));
        world?.FindTrigger(triggerId_1 + triggerId_2 * 256)?.Get<TriggerScript>()?.wires.Add(this);
        var target = xt + yt * 256 + zt * 65536;
        targetObj = this.targetType switch { TriggerTargetType.AA => world?.FindAAGO(target), TriggerTargetType.trigger => world?.FindTrigger(target), _ => null };
    }
}
