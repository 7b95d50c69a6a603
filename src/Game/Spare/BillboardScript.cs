using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Faces the main camera.</summary>
public class BillboardScript : Component
{
    protected override void OnStart()
    {
        if (Object.Layer == Layers.Editor) Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (Camera.Main is { } camera) Transform.LookAt(camera.Transform.Position);
    }
}
