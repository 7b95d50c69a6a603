using System.Numerics;

namespace Vantor.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set; } = Vector3.One;

    public override Bounds Bounds => throw new NotImplementedException();
}
