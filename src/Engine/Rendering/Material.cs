using System.Numerics;

namespace Vantor.Engine;

public enum MaterialKind
{
    /// <summary>Texture times vertex colour; alpha is ignored. The blocks of the world.</summary>
    Lit,
    Unlit,
    Transparent,
    /// <summary>Transparent, with a texture that moves.</summary>
    Water,
    Additive,
    /// <summary>As Lit, with a line around the shape.</summary>
    Outline,
}

/// <summary>How a surface is drawn. Shared by everything that uses it; <see cref="Copy"/> gives an own one.</summary>
public sealed class Material(MaterialKind kind, Texture? texture = null) : IAsset
{
    static int made;

    int? queue;

    public string Name { get; set; } = "";
    public MaterialKind Kind { get; set; } = kind;
    public Texture? Texture { get; set; } = texture;
    public Vector2 Offset { get; set; }
    public Vector2 Tiling { get; set; } = Vector2.One;
    public Color Color { get; set; } = Color.White;

    /// <summary>The line around an outlined shape.</summary>
    public Color RimColor { get; set; } = Color.White;

    /// <summary>What is left of the texture where the vertex colour is black: shade is never quite dark.</summary>
    public Color Shade { get; set; } = Color.Black;

    /// <summary>Texture units a second, for water and beams.</summary>
    public Vector2 Flow { get; set; }

    /// <summary>Lower ones are drawn first. Unless set it follows the kind: 2000 for solid ones, 3000 for the others.</summary>
    public int Queue
    {
        get => queue ?? (IsSolid ? 2000 : 3000);
        set => queue = value;
    }

    /// <summary>Nothing shows through it.</summary>
    internal bool IsSolid => Kind is MaterialKind.Lit or MaterialKind.Unlit or MaterialKind.Outline;

    /// <summary>Seen through everything that stands in front.</summary>
    public bool OnTop { get; set; }

    /// <summary>Keeps what is drawn with one material together.</summary>
    internal int Number { get; private set; } = ++made;

    /// <summary>By the names that effects know: "_Color" or "_TintColor", and "_RimColor".</summary>
    public Color GetColor(string name) => name == "_RimColor" ? RimColor : Color;

    public void SetColor(string name, Color value)
    {
        if (name == "_RimColor") RimColor = value;
        else Color = value;
    }

    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.Number = ++made;
        return copy;
    }
}
