namespace Vantor.Engine;

/// <summary>A flat picture on a surface, lying in its object's x-y plane: a bullet hole, a shadow, a mark.</summary>
public sealed class Decal : Component
{
    public float Width { get; set; } = 1;
    public float Height { get; set; } = 1;
    public Material? Material { get; set; }
    public Rect Part { get; set; } = Rect.Unit;
    public Color Color { get; set; } = Color.White;
}
