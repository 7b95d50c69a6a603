using System.Numerics;

namespace Vantor.Engine;

public sealed class SphereCollider : RoundCollider
{
    private protected override void Measure()
    {
        var scale = Vector3.Abs(Transform.Scale);
        top = bottom = Transform.PointToWorld(Center);
        reach = Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
    }
}
