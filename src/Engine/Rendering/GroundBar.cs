namespace Vantor.Engine;

/// <summary>A status bar in the world, such as the health of an avatar above or below it.</summary>
public sealed class GroundBar : QuadRenderer
{
    const float Edge = 0.02f;

    public float Value { get; set; } = 1;
    public float Width { get; set; } = 1;
    public float Height { get; set; } = 0.12f;
    public Color Color { get; set; } = Color.Hex(0x4CC25B);
    public Color Background { get; set; } = new(0, 0, 0, 0.6f);

    /// <summary>Otherwise it lies in its object's x-y plane, as text and marks do.</summary>
    public bool FacesCamera { get; set; } = true;

    internal override Bounds WorldBounds => Around(Transform.Position, Width);

    internal override void Write(WorldQuads quads, in View view)
    {
        var right = FacesCamera ? view.Right : Transform.Right;
        var up = FacesCamera ? view.Up : Transform.Up;
        var centre = Transform.Position;
        var filled = float.IsNaN(Value) ? 0 : Math.Clamp(Value, 0, 1);
        quads.AddFlat(centre, right * (Width / 2 + Edge), up * (Height / 2 + Edge), Rect.Unit, Background);
        if (filled == 0) return;
        var middle = centre - right * (Width * (1 - filled) / 2);
        quads.AddFlat(middle, right * (Width * filled / 2), up * (Height / 2), Rect.Unit, Color);
    }
}
