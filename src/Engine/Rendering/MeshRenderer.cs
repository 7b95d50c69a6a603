namespace Vantor.Engine;

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Component
{
    Bounds worldBounds = Bounds.None;
    [Fresh] Mesh? boundsOf;
    int boundsAt = -1, shapeAt = -1;

    public Mesh? Mesh { get; set; }
    public Material? Material { get; set; }

    /// <summary>Multiplies the material's colour on this object alone. One that isn't opaque lets show what is behind, whatever the material.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>A line in this colour around the shape, whatever its material.</summary>
    public Color? Outline { get; set; }

    /// <summary>The width of the outline in blocks.</summary>
    public float OutlineWidth { get; set; } = 0.05f;

    /// <summary>The colour in which the mesh shows through whatever hides it, without light; none hides it as usual.</summary>
    public Color? Silhouette { get; set; }

    /// <summary>The box around it in the world; nothing if it has no mesh, or a broken one.</summary>
    public Bounds WorldBounds
    {
        get
        {
            if (Mesh is not { IsWhole: true }) return Bounds.None;
            if (boundsOf == Mesh && boundsAt == Transform.Version && shapeAt == Mesh.ShapeVersion) return worldBounds;
            if (Mesh.Bounds.Empty) Mesh.RecalculateBounds();
            (boundsOf, boundsAt, shapeAt) = (Mesh, Transform.Version, Mesh.ShapeVersion);
            return worldBounds = Mesh.Bounds.Moved(Transform.ToWorld);
        }
    }

    private protected override void Join() => Renderer.Add(this);
    private protected override void Leave() => Renderer.Remove(this);
}
