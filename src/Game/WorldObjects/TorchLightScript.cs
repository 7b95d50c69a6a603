using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets a light flicker like a flame.</summary>
public sealed class TorchLightScript : Component
{
    public float i0 = 1.2f, a1 = 0.3f, f1 = 1, a2 = 0.1f, f2 = 2.1f;

    protected override void OnUpdate() => Object.Get<PointLight>()?.Intensity = i0 + a1 * MathF.Sin(f1 * Time.Now) + a2 * MathF.Sin(f2 * Time.Now);
}
