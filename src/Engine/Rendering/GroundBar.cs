namespace Vantor.Engine;

/// <summary>A status bar in the world, such as the health above an avatar; it turns to the camera.</summary>
public sealed class GroundBar : Component
{
    public float Value { get; set; } = 1;
    public float Width { get; set; } = 1;
    public float Height { get; set; } = 0.12f;
    public Color Color { get; set; } = Color.Hex(0x4CC25B);
    public Color Background { get; set; } = new(0, 0, 0, 0.6f);

    /// <summary>Lies flat on the ground instead.</summary>
    public bool Flat { get; set; }
}
