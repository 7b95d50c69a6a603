using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A ball of sparks that turns, grows and fades.</summary>
public class LightningSphereScript : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 360;

    /// <summary>The share by which it grows in a second, as interest does.</summary>
    public float scaleSpeed = 5;

    /// <summary>Seconds.</summary>
    public float lifeTime = 2;

    Vector3 size;
    float startTime;

    protected override void OnCreate() => size = Transform.LocalScale;

    protected override void OnEnable() => (startTime, Transform.LocalScale) = (Time.Now, size);

    protected override void OnUpdate()
    {
        Transform.Rotation = Angles.Rotation(0, rotationSpeed * Time.Delta) * Transform.Rotation;
        Transform.LocalScale *= 1 + scaleSpeed * Time.Delta;
        if (Object.Get<MeshRenderer>() is { } sparks) sparks.Tint = sparks.Tint.WithAlpha(Math.Clamp(1 - (Time.Now - startTime) / lifeTime, 0, 1));
    }
}
