using System.Numerics;

namespace Vantor.Engine;

/// <summary>Stands upright in its object; the height counts both round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 2;

    public override Bounds Bounds => throw new NotImplementedException();
}
