namespace Vantor.Engine;

/// <summary>Text that floats in the world.</summary>
public sealed class WorldText : Component
{
    public string Text { get; set; } = "";

    /// <summary>Height of a line in world units.</summary>
    public float Size { get; set; } = 0.5f;

    public Color Color { get; set; } = Color.White;
    public bool FacesCamera { get; set; } = true;

    /// <summary>Seen through walls.</summary>
    public bool OnTop { get; set; }
}
