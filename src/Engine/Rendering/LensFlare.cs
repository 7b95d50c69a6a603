namespace Vantor.Engine;

/// <summary>The glare of a light in the eye: a haze that hides behind walls, as the light does.</summary>
public sealed class LensFlare : QuadRenderer
{
    static readonly Material glare = new(MaterialKind.Additive, Disc.Paint(static near => MathF.Pow(near, 2.2f))) { Name = "glare" };

    public float Width { get; set; } = 1;
    public Color Color { get; set; } = Color.White;

    /// <summary>Above 1 the flare grows wider and no brighter.</summary>
    public float Brightness { get; set; } = 1;

    internal override Material Look => Material ?? glare;

    float Half => Width / 2 * MathF.Sqrt(MathF.Max(1, Brightness));

    internal override Bounds WorldBounds => Around(Transform.Position, Half);

    internal override void Write(WorldQuads quads, in View view)
    {
        if (Brightness <= 0) return;
        // Before what holds the light, or half of the disc would be hidden in it.
        var point = Transform.Position - view.Forward * (Half / 2);
        quads.AddFlat(point, view.Right * Half, view.Up * Half, Rect.Unit, Color with { A = Color.A * MathF.Min(1, Brightness) });
    }
}
