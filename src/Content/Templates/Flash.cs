using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A light that is brightest when it appears and soon goes out, each time anew.</summary>
public sealed class Flash : Component
{
    const float Brightest = 2.5f, Seconds = 0.3f;

    public required PointLight Light { get; init; }

    float age;

    protected override void OnEnable() => age = 0;

    protected override void OnUpdate()
    {
        age += Time.Delta;
        Light.Intensity = Brightest * MathF.Max(0, 1 - age / Seconds);
    }
}
