using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A light that is brightest when it appears and soon goes out, each time anew.</summary>
public sealed class Flash : Component
{
    public required PointLight Light { get; init; }
    public float Intensity { get; init; } = 2.5f;
    public float Seconds { get; init; } = 0.3f;

    float age;

    protected override void OnEnable() => age = 0;

    protected override void OnUpdate()
    {
        age += Time.Delta;
        Light.Intensity = Intensity * MathF.Max(0, 1 - age / Seconds);
    }
}
