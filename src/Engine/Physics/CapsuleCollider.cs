namespace Vantor.Engine;

/// <summary>Stands upright in its object; the height counts both round ends.</summary>
public sealed class CapsuleCollider : RoundCollider
{
    float radius = 0.5f, height = 2;

    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Reshape();
        }
    }

    public float Height
    {
        get => height;
        set
        {
            height = value;
            Reshape();
        }
    }

    private protected override void Measure() => MeasureAlong(Transform.Rotation, radius, height);
}
