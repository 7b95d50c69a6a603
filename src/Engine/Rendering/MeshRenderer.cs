namespace Vantor.Engine;

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Component
{
    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }

    /// <summary>Multiplies the material's colour on this object alone.</summary>
    public Color Tint { get; set; } = Color.White;
}
