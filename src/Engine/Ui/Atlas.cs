namespace Vantor.Engine.Ui;

/// <summary>Pictures by name. They are drawn from one sheet, each at the size in which it is shown.</summary>
public sealed class Atlas : IAsset
{
    readonly Dictionary<string, AtlasSprite> sprites = [];

    /// <summary>The one that sprites use unless they name another.</summary>
    public static Atlas Main { get; set; } = Standard();

    /// <summary>The border is given in pixels of the picture.</summary>
    public void Add(string name, Texture picture, Border border = default, float pixelsPerUnit = 1) =>
        Put(name, new AtlasSprite(picture, border, pixelsPerUnit));

    public void Add(string name, Drawing drawing, Border border = default) => Put(name, new AtlasSprite(drawing, border));

    /// <summary>A new atlas with the shapes of the theme's own widgets.</summary>
    public static Atlas Standard()
    {
        var atlas = new Atlas();
        StandardSprites.AddTo(atlas);
        return atlas;
    }

    void Put(string name, AtlasSprite sprite)
    {
        sprites[name] = sprite;
        Widgets.RedrawAll();
    }

    /// <summary>None if there is no such picture; tells its size and border otherwise.</summary>
    public AtlasSprite? Find(string? name) => name is not null && sprites.TryGetValue(name, out var sprite) ? sprite : null;

    public bool Has(string? name) => Find(name) is not null;
}
