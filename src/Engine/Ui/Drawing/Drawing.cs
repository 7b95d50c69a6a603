namespace Vantor.Engine.Ui;

/// <summary>A picture made of filled outlines: sharp at every size. Distances are units from its lower left.</summary>
public sealed class Drawing(float width, float height)
{
    internal readonly record struct Layer(Outline Outline, Color32 Color, float Blur);

    readonly List<Layer> layers = [];

    public float Width { get; } = width;
    public float Height { get; } = height;
    internal IReadOnlyList<Layer> Layers => layers;

    /// <summary>Lays a colour over what is there; a blur softens its edge by so many units.</summary>
    public Drawing Fill(Outline outline, Color color, float blur = 0)
    {
        layers.Add(new Layer(outline, color, blur));
        return this;
    }
}
