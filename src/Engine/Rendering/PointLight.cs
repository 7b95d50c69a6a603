namespace Vantor.Engine;

/// <summary>Shines on what is near; the few that count most light each picture.</summary>
public sealed class PointLight : Component
{
    float intensity = 1;

    public Color Color { get; set; } = Color.White;

    /// <summary>Never below 0: a light that is dimmed for too long is out, and doesn't darken what is near.</summary>
    public float Intensity
    {
        get => intensity;
        set => intensity = MathF.Max(0, value);
    }

    public float Range { get; set; } = 10;

    private protected override void Join() => Renderer.Lights.Add(this);
    private protected override void Leave() => Renderer.Lights.Remove(this);
}
