using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Joins one trigger to one target.</summary>
public class WireScript : Component
{
    const int ActionArea = 1, Trigger = 2;

    public int id, delay, targetType;
    public SceneObject? targetObj;
    public (int X, int Y, int Z) targetCube;

    public void SetParameters(int triggerId_1, int triggerId_2, int delay, int targetType, int xt, int yt, int zt, int id)
    {
        var world = BlockWorld.WCS;
        (this.id, this.delay, this.targetType, targetCube) = (id, delay, targetType, (xt, yt, zt));
        world?.FindTrigger(triggerId_1 + triggerId_2 * 256)?.Get<TriggerScript>()?.wires.Add(this);
        var target = xt + yt * 256 + zt * 65536;
        targetObj = targetType switch { ActionArea => world?.FindAAGO(target), Trigger => world?.FindTrigger(target), _ => null };
    }
}
