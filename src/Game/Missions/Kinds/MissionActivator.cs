using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a map shows or hides in one mission only, such as its exit.</summary>
public class MissionActivator : Component
{
    public int mission;
    public SceneObject[] enableObjects = [], disableObjects = [];

    public void Activate()
    {
        foreach (var shown in enableObjects) shown.ActiveSelf = true;
        foreach (var hidden in disableObjects) hidden.ActiveSelf = false;
    }
}
