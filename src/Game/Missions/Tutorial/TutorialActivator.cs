using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Changes the level when the newcomer comes by, and begins lessons in their order.</summary>
public sealed class TutorialActivator : TutorialVolume
{
    public SceneObject[] goToActivate = [], goToDisable = [];

    public Handlers onTrigger { get; private set; } = [];

    protected override void Teach()
    {
        foreach (var shown in goToActivate) shown.ActiveSelf = true;
        foreach (var hidden in goToDisable) hidden.ActiveSelf = false;
        onTrigger.Run();
    }
}
