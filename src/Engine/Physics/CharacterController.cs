using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// An upright capsule that walks: it slides along walls, climbs half blocks and stairs but no full block, and does not catch on
/// the seams between blocks. It rests a skin's width above the ground.
/// </summary>
public sealed partial class CharacterController : CapsuleCollider
{
    const float SteepestSlope = 50;            // in degrees; on steeper ground it slides

    static readonly float leastRise = MathF.Cos(SteepestSlope * Angles.ToRadians);

    bool detectsCollisions = true;

    /// <summary>
    /// Whether others run into it, hit it and notice it; a dead figure still walks by the same rules but is in nobody's way.
    /// </summary>
    public bool DetectsCollisions
    {
        get => detectsCollisions;
        set
        {
            if (detectsCollisions == value) return;
            detectsCollisions = value;
            if (!Running) return;
            if (value) Colliders.Add(this);
            else Colliders.Remove(this);
        }
    }

    /// <summary>Walks through all others that do so too.</summary>
    public bool PassesOthers { get; set; }

    public float StepOffset { get; set; } = 0.5f;

    public float Skin { get; set; } = 0.03f;

    /// <summary>The last move ended on ground that holds.</summary>
    public bool Grounded { get; private set; }

    public bool HitSides { get; private set; }
    public bool HitAbove { get; private set; }

    /// <summary>The displacement of the last move by its time.</summary>
    public Vector3 Velocity { get; private set; }

    internal override bool Lively => true;

    internal bool Passes(Collider other) => PassesOthers && other is CharacterController { PassesOthers: true } || Passages.Open(this, other);

    /// <summary>The capsule stays upright however its object is turned.</summary>
    private protected override Quaternion Turn => Quaternion.Identity;
}
