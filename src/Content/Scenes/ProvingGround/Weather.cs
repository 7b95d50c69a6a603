using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A clear day with soft fog, for as long as its scene lasts.</summary>
public sealed class Weather : Component
{
    protected override void OnEnable() => Fog.On = true;
    protected override void OnDisable() => Fog.On = false;
}
