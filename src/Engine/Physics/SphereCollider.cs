using System.Numerics;

namespace Vantor.Engine;

public sealed class SphereCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    public override Bounds Bounds => throw new NotImplementedException();
}
