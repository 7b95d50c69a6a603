using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>Text that floats in the world, with a dark outline that keeps it readable on any ground.</summary>
public sealed class WorldText : QuadRenderer
{
    const int Sharpness = 40;            // pixels a line is painted with
    const float OutlineWidth = 3, OutlineStrength = 0.85f;

    static Material? look, lookOnTop;

    [Fresh] List<GlyphQuad>? letters, outlines;
    [Fresh] string? written;
    [Fresh] Texture? paintedOn;
    float width;

    public string Text { get; set; } = "";

    /// <summary>Height of a line in world units.</summary>
    public float Size { get; set; } = 0.5f;

    public Color Color { get; set; } = Color.White;
    public bool FacesCamera { get; set; } = true;

    /// <summary>Seen through walls.</summary>
    public bool OnTop { get; set; }

    internal override Material Look
    {
        get
        {
            Layout();
            ref var shared = ref OnTop ? ref lookOnTop : ref look;
            shared ??= new Material(MaterialKind.Transparent) { Name = "world text", OnTop = OnTop, Queue = 3100 };
            shared.Texture = paintedOn;
            return shared;
        }
    }

    internal override Bounds WorldBounds
    {
        get
        {
            if (Text.Length == 0) return Bounds.None;
            Layout();
            return Around(Transform.Position, Math.Max(1, width / 2) * Size);
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        var right = (FacesCamera ? view.Right : Transform.Right) * Size;
        var up = (FacesCamera ? view.Up : Transform.Up) * Size;
        var origin = Transform.Position;
        // All outlines first, or each would lie on the letter before it.
        foreach (var outline in outlines ?? []) Add(quads, outline, origin, right, up, new Color(0, 0, 0, Color.A * OutlineStrength));
        foreach (var letter in letters ?? []) Add(quads, letter, origin, right, up, Color);
    }

    static void Add(WorldQuads quads, in GlyphQuad letter, Vector3 origin, Vector3 right, Vector3 up, Color color)
    {
        var place = letter.Place;
        var centre = origin + right * place.Center.X + up * place.Center.Y;
        quads.AddFlat(centre, right * (place.Width / 2), up * (place.Height / 2), letter.Source, color);
    }

    /// <summary>The sheet of letters is replaced when it is full; text on an old one is written again.</summary>
    void Layout()
    {
        if (written == Text && paintedOn == Font.Texture) return;
        written = Text;
        paintedOn = Font.Texture;        // one that is replaced while it is written on leads to a second try in the next picture
        (letters ??= []).Clear();
        (outlines ??= []).Clear();
        Font.Bold.Write(Text, Sharpness, outlines, OutlineWidth);
        width = Font.Bold.Write(Text, Sharpness, letters);
    }
}
