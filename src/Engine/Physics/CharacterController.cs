using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// An upright capsule that walks: it slides along walls, climbs half blocks and stairs but no full block, and does not catch on
/// the seams between blocks.
/// </summary>
public sealed class CharacterController : Collider
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 2;
    public float StepOffset { get; set; } = 0.5f;

    /// <summary>The steepest ground it walks on, in degrees; on steeper ground it slides.</summary>
    public float SlopeLimit { get; set; } = 50;

    public float Skin { get; set; } = 0.03f;

    public bool Grounded { get; private set; }
    public bool HitSides { get; private set; }
    public bool HitAbove { get; private set; }

    /// <summary>The displacement of the last move by its time.</summary>
    public Vector3 Velocity { get; private set; }

    public void Move(Vector3 displacement) => throw new NotImplementedException();

    public override Bounds Bounds => throw new NotImplementedException();
}
