using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Circles around something: the right mouse button turns it, the wheel brings it nearer and takes it away.</summary>
public sealed class MaxCam : Component
{
    const float DegreesOfSpeed = 0.02f;

    /// <summary>The thing in the middle; without one the camera circles around what lies before it.</summary>
    public SceneObject? target;

    public Vector3 targetOffset;

    /// <summary>Blocks.</summary>
    public float distance = 5, maxDistance = 20, minDistance = 0.6f;

    public float xSpeed = 200, ySpeed = 200, zoomRate = 40, zoomDampening = 5;

    /// <summary>How far it looks up and down, in degrees.</summary>
    public int yMinLimit = -80, yMaxLimit = 80;

    float xDeg, yDeg, currentDistance;

    protected override void OnEnable()
    {
        var ahead = Transform.Forward;
        if (target is null) Scenes.Add(target = new SceneObject("Cam Target") { Transform = { LocalPosition = Transform.Position + ahead * distance } });
        currentDistance = distance = Vector3.Distance(Transform.Position, target.Transform.Position);
        (xDeg, yDeg) = (Angles.YawOf(ahead), -MathF.Asin(Math.Clamp(ahead.Y, -1, 1)) * Angles.ToDegrees);
    }

    protected override void OnLateUpdate()
    {
        if (!target.IsAlive) return;
        if (Input.Held(Key.Pointer1))
        {
            xDeg += Input.Axis("Mouse X") * xSpeed * DegreesOfSpeed;
            yDeg = ClampAngle(yDeg - Input.Axis("Mouse Y") * ySpeed * DegreesOfSpeed, yMinLimit, yMaxLimit);
        }
        distance = Math.Clamp(distance - Input.Axis("Mouse ScrollWheel") * Time.Delta * zoomRate * distance, minDistance, maxDistance);
        var share = Time.Delta * zoomDampening;
        currentDistance = Blend.Lerp(currentDistance, distance, share);
        Transform.Rotation = Blend.Slerp(Transform.Rotation, Angles.Rotation(yDeg, xDeg), share);
        Transform.Position = target.Transform.Position + targetOffset - Transform.Forward * currentDistance;
    }

    public static float ClampAngle(float angle, float min, float max) =>
        Math.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);
}
