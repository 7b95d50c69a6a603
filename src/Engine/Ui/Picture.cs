using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A texture. Without one it draws nothing.</summary>
public class Picture : Widget
{
    Texture? texture;
    Rect part = Rect.Unit;
    Border border;
    bool keepsAspect;
    [Fresh] AtlasSprite? sliced;

    public Texture? Texture { get => texture; set => Change(ref texture, value); }

    /// <summary>The part of the texture that is shown, 0 to 1 from its lower left.</summary>
    public Rect Part { get => part; set => Change(ref part, value); }

    /// <summary>
    /// Edges that keep their size while the middle stretches, in pixels of the texture. With a negative one the picture goes on
    /// so far beyond that side of the widget.
    /// </summary>
    public Border Border { get => border; set => Change(ref border, value); }

    public bool KeepsAspect { get => keepsAspect; set => Change(ref keepsAspect, value); }

    internal override void Draw(Brush brush)
    {
        if (texture is null || texture.Width == 0 || texture.Height == 0 || part.Width == 0 || part.Height == 0) return;
        var area = keepsAspect ? brush.Whole(Inside(Area, texture.Width * part.Width, texture.Height * part.Height)) : Area;
        if (border is { Left: > 0 } or { Right: > 0 } or { Bottom: > 0 } or { Top: > 0 })
        {
            brush.Sprite(sliced ??= new AtlasSprite(texture, border, 1), area, Color);
            return;
        }
        brush.Picture(texture, Beyond(area, Vector2.One), Beyond(part, new Vector2(1f / texture.Width, 1f / texture.Height)), Color);
    }

    private protected override void Redraw()
    {
        sliced = null;
        base.Redraw();
    }

    Rect Beyond(Rect area, Vector2 unit) => new(area.X + border.Left * unit.X, area.Y + border.Bottom * unit.Y,
        area.Width - (border.Left + border.Right) * unit.X, area.Height - (border.Bottom + border.Top) * unit.Y);
}
