using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The figure in the menu follows the pointer with its head.</summary>
public class MenuPlayerFolow : Component
{
    const float Weight = 0.9f, UnitsPerSecond = 2;
    const float MostTurn = 65, LosesInterest = 110, LooksAhead = 170;            // degrees
    const float BehindPointer = 5;       // behind the camera, so that the head turns but a little

    Vector3 worldPos0;                   // the point that the figure looks at now

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera || Object.GetBelow<Animator>()?.Bone("head") is not { } head) return;
        var (eye, direction) = camera.ScreenRay(Input.Pointer);
        var worldPos = eye + direction - camera.Transform.Forward * BehindPointer;
        if (worldPos0 == Vector3.Zero) worldPos0 = worldPos;
        var way = worldPos - worldPos0;
        worldPos0 += way * Math.Min(1, UnitsPerSecond * Time.Delta / Math.Max(way.Length(), 0.001f));
        var (ahead, there) = (head.Transform.Rotation, Angles.Look(worldPos0 - head.Transform.Position));
        head.Transform.Rotation = Quaternion.Slerp(ahead, there, Share(Between(ahead, there)));
    }

    /// <summary>A neck turns only so far, and what is behind the figure it does not try to see.</summary>
    static float Share(float degrees)
    {
        var interest = Math.Clamp((LooksAhead - degrees) / (LooksAhead - LosesInterest), 0, 1);
        return Math.Min(Weight, MostTurn * interest / Math.Max(degrees, 1));
    }

    static float Between(Quaternion a, Quaternion b) => 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) * Angles.ToDegrees;
}
