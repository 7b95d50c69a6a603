using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine.Ui;

/// <summary>A picture by name. An unknown or empty name draws nothing.</summary>
public sealed class Sprite : Widget
{
    string name = "";
    Atlas? atlas;
    float fill = 1;
    FillDirection direction;
    Flip flip;
    bool keepsAspect;

    [AllowNull]
    public string Name { get => name; set => Change(ref name, value ?? ""); }

    /// <summary>Where its name is looked up; none means <see cref="Ui.Atlas.Main"/>.</summary>
    public Atlas? Atlas { get => atlas; set => Change(ref atlas, value); }

    /// <summary>The part that is drawn, 0 to 1; what lies outside is drawn as the nearer end.</summary>
    public float Fill { get => fill; set => Change(ref fill, value); }

    public FillDirection FillDirection { get => direction; set => Change(ref direction, value); }
    public Flip Flip { get => flip; set => Change(ref flip, value); }

    /// <summary>Draws the whole picture inside the widget without stretching it.</summary>
    public bool KeepsAspect { get => keepsAspect; set => Change(ref keepsAspect, value); }

    /// <summary>Takes the size that the picture has in the atlas.</summary>
    public void TakeNaturalSize()
    {
        if (Found is { } sprite) (Width, Height) = (sprite.Width, sprite.Height);
    }

    AtlasSprite? Found => (atlas ?? Ui.Atlas.Main).Find(name);

    internal override void Draw(Brush brush)
    {
        if (Found is not { } sprite) return;
        var area = keepsAspect ? brush.Whole(Inside(Area, sprite.Width, sprite.Height)) : Area;
        brush.Sprite(sprite, area, Color, fill, direction, flip);
    }
}
