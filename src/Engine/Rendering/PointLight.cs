namespace Vantor.Engine;

/// <summary>Shines on what is near; the few that count most light each picture.</summary>
public sealed class PointLight : Component
{
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;

    private protected override void Join() => Renderer.Lights.Add(this);
    private protected override void Leave() => Renderer.Lights.Remove(this);
}
