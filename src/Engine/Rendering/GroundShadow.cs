using System.Numerics;

namespace Vantor.Engine;

/// <summary>A soft round shadow on whatever lies below its object: smaller and paler the higher the object is above it.</summary>
public sealed class GroundShadow : QuadRenderer
{
    const float
        Reach = 5,                       // from higher up nothing is seen of it
        Knee = 0.6f,                     // the search begins above the feet, which may stand in a step
        Lift = 0.02f;                    // above the ground, so that it does not flicker through

    static readonly Material soft = new(MaterialKind.Transparent, Disc.Paint(Fade)) { Name = "shadow" };

    public float Width { get; set; } = 1.45f;
    public Color Color { get; set; } = new(0.03f, 0.05f, 0.1f, 0.5f);

    internal override Material Look => Material ?? soft;

    internal override Bounds WorldBounds
    {
        get
        {
            var at = Transform.Position;
            var half = Width / 2;
            return new Bounds(at - new Vector3(half, Reach, half), at + new Vector3(half, Knee, half));
        }
    }

    internal override void Write(WorldQuads quads, in View view)
    {
        if (!Physics.Ray(Transform.Position + Vector3.UnitY * Knee, -Vector3.UnitY, out var ground, Reach + Knee, 1 << Layers.World)) return;
        var height = Math.Max(0, ground.Distance - Knee) / Reach;
        var size = Width * (1 - height / 2) / 2;
        var right = Vector3.Normalize(Vector3.Cross(ground.Normal, Vector3.UnitZ)) * size;
        var ahead = Vector3.Normalize(Vector3.Cross(right, ground.Normal)) * size;
        quads.AddFlat(ground.Point + ground.Normal * Lift, right, ahead, Rect.Unit, Color with { A = Color.A * (1 - height) });
    }

    /// <summary>The inner half is full.</summary>
    static float Fade(float near)
    {
        var share = MathF.Min(1, near * 2);
        return share * share * (3 - 2 * share);
    }
}
