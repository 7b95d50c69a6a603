namespace Vantor.Engine;

/// <summary>A status bar in the world, such as the health above an avatar; it turns to the camera.</summary>
public sealed class GroundBar : QuadRenderer
{
    const float Edge = 0.02f;

    public float Value { get; set; } = 1;
    public float Width { get; set; } = 1;
    public float Height { get; set; } = 0.12f;
    public Color Color { get; set; } = Color.Hex(0x4CC25B);
    public Color Background { get; set; } = new(0, 0, 0, 0.6f);

    /// <summary>Lies flat on the ground instead.</summary>
    public bool Flat { get; set; }

    internal override Bounds WorldBounds => Around(Transform.Position, Width);

    internal override void Write(WorldQuads quads, in View view)
    {
        var right = Flat ? Transform.Right : view.Right;
        var up = Flat ? Transform.Forward : view.Up;
        var centre = Transform.Position;
        var filled = float.IsNaN(Value) ? 0 : Math.Clamp(Value, 0, 1);
        quads.AddFlat(centre, right * (Width / 2 + Edge), up * (Height / 2 + Edge), Rect.Unit, Background);
        if (filled == 0) return;
        var middle = centre - right * (Width * (1 - filled) / 2);
        quads.AddFlat(middle, right * (Width * filled / 2), up * (Height / 2), Rect.Unit, Color);
    }
}
