using System.Numerics;

namespace Vantor.Engine;

public sealed class SphereCollider : RoundCollider
{
    float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Reshape();
        }
    }

    private protected override void Measure()
    {
        var scale = Vector3.Abs(Transform.Scale);
        top = bottom = Transform.PointToWorld(Center);
        reach = radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
    }
}
