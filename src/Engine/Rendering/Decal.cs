using System.Numerics;

namespace Vantor.Engine;

/// <summary>A flat picture on a surface, lying in its object's x-y plane: a bullet hole, a shadow, a mark.</summary>
public sealed class Decal : QuadRenderer
{
    const float Lift = 0.004f;           // towards the eye for each unit of distance, so that the surface below does not flicker through

    public float Width { get; set; } = 1;
    public float Height { get; set; } = 1;
    public Rect Part { get; set; } = Rect.Unit;
    public Color Color { get; set; } = Color.White;

    internal override Bounds WorldBounds
    {
        get
        {
            var scale = Vector3.Abs(Transform.Scale);
            return Around(Transform.Position, (Width * scale.X + Height * scale.Y) / 2);
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        var scale = Transform.Scale;
        var centre = Transform.Position;
        centre += (view.Eye - centre) * Lift;
        quads.AddFlat(centre, Transform.Right * (Width * scale.X / 2), Transform.Up * (Height * scale.Y / 2), Part, Color);
    }
}
