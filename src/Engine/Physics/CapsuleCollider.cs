using System.Numerics;

namespace Vantor.Engine;

/// <summary>Stands upright in its object; the height counts both round ends.</summary>
public class CapsuleCollider : RoundCollider
{
    float height = 2;

    public float Height
    {
        get => height;
        set
        {
            height = value;
            Reshape();
        }
    }

    private protected override void Measure()
    {
        var scale = Vector3.Abs(Transform.Scale);
        reach = Radius * Math.Max(scale.X, scale.Z);
        var up = Vector3.Transform(new Vector3(0, Math.Max(0, height * scale.Y / 2 - reach), 0), turn);
        var middle = Transform.PointToWorld(Center);
        (bottom, top) = (middle - up, middle + up);
    }
}
