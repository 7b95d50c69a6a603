using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Flies level where the keys say: WASD, faster with Shift; Space and the wheel take it up, left Ctrl and the wheel down. The pointer
/// turns it while its right button is held. It stays in the world: from outside one sees that there is nothing behind its walls.
/// </summary>
public sealed class FlyCamera : Component
{
    const float Steepest = 88, WheelStep = 12, Hurry = 3;

    /// <summary>Blocks a second.</summary>
    public float Speed = 14;

    public float MouseSensitivity = 3;
    public bool InvertMouse;

    /// <summary>From -180 to 180.</summary>
    public static float MakeRelative(float angle) => Angles.Difference(0, angle);

    protected override void OnUpdate()
    {
        if (Input.Typing) return;
        if (Input.Held(Key.Pointer1)) Turn(Input.Axis("Mouse X") * MouseSensitivity, Input.Axis("Mouse Y") * MouseSensitivity * (InvertMouse ? 1 : -1));
        var speed = Speed * (Input.Held(Key.LeftShift) ? Hurry : 1) * Time.Delta;
        var ahead = Vector3.Cross(Transform.Right, Vector3.UnitY);               // level, wherever it looks
        var rise = (Input.Held(Key.Space) ? 1 : 0) - (Input.Held(Key.LeftControl) ? 1 : 0);
        Transform.Position = Within(Transform.Position + (Transform.Right * Input.Axis("Horizontal") + ahead * Input.Axis("Vertical") + Vector3.UnitY * rise) * speed
            + Vector3.UnitY * Input.Axis("Mouse ScrollWheel") * WheelStep);
    }

    void Turn(float aside, float down)
    {
        var angles = Transform.LocalAngles;
        Transform.LocalAngles = new Vector3(Math.Clamp(MakeRelative(angles.X) + down, -Steepest, Steepest), angles.Y + aside, 0);
    }

    static Vector3 Within(Vector3 place)
    {
        if (CamLimiter.instance is { } limiter) place = limiter.Limit(place);
        if (Scenes.First<WorldCubes>() is { } world) place.Y = Math.Clamp(place.Y, 1, world.sizeY - 1);
        return place;
    }
}
