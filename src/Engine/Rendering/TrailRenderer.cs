namespace Vantor.Engine;

/// <summary>The fading way that its object has come.</summary>
public sealed class TrailRenderer : Component
{
    /// <summary>Seconds until a point of the trail has faded.</summary>
    public float Life { get; set; } = 0.5f;

    public float Width { get; set; } = 0.1f;
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    public void Clear() => throw new NotImplementedException();
}
