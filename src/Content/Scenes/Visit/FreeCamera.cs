using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Flies level where the keys say: WASD, faster with Shift; the pointer turns it while its right button is held, the wheel takes it
/// up and down. It stays in the world: from outside one sees that there is nothing behind its walls.
/// </summary>
public sealed class FreeCamera : Component
{
    const float Speed = 14, Turn = 3, WheelStep = 12;

    protected override void OnUpdate()
    {
        if (Input.Typing) return;
        if (Input.Held(Key.Pointer1))
        {
            var angles = Transform.LocalAngles + new Vector3(-Input.Axis("Mouse Y"), Input.Axis("Mouse X"), 0) * Turn;
            var pitch = angles.X > 180 ? angles.X - 360 : angles.X;
            Transform.LocalAngles = angles with { X = Math.Clamp(pitch, -88, 88) };
        }
        var speed = Speed * (Input.Held(Key.LeftShift) ? 3 : 1) * Time.Delta;
        var ahead = Vector3.Cross(Transform.Right, Vector3.UnitY);               // level, wherever it looks
        Transform.Position = Within(Transform.Position + (Transform.Right * Input.Axis("Horizontal") + ahead * Input.Axis("Vertical")) * speed
            + Vector3.UnitY * Input.Axis("Mouse ScrollWheel") * WheelStep);
    }

    static Vector3 Within(Vector3 place)
    {
        if (CamLimiter.instance is { } limiter) place = limiter.Limit(place);
        if (Scenes.First<WorldCubes>() is { } world) place.Y = Math.Clamp(place.Y, 1, world.sizeY - 1);
        return place;
    }
}
