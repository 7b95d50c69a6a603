using System.Numerics;

namespace Vantor.Engine;

/// <summary>Angles in degrees as (pitch, yaw, roll): positive pitch looks down, yaw turns from +z towards +x.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion Rotation(float pitch, float yaw, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(yaw * ToRadians, pitch * ToRadians, roll * ToRadians);

    public static Quaternion Rotation(Vector3 angles) => Rotation(angles.X, angles.Y, angles.Z);

    public static Vector3 Of(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var pitch = -MathF.Asin(Math.Clamp(forward.Y, -1, 1));
        if (MathF.Abs(forward.Y) > 0.99999f)
        {
            // Looking straight up or down, yaw and roll are one: all of it counts as yaw.
            var right = Vector3.Transform(Vector3.UnitX, rotation);
            return new Vector3(pitch * ToDegrees, Wrap360(MathF.Atan2(-right.Z, right.X) * ToDegrees), 0);
        }
        var yaw = MathF.Atan2(forward.X, forward.Z);
        var level = Quaternion.Inverse(Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0)) * rotation;
        var roll = 2 * MathF.Atan2(level.Z, level.W);
        return new Vector3(Wrap360(pitch * ToDegrees), Wrap360(yaw * ToDegrees), Wrap360(roll * ToDegrees));
    }

    public static float YawOf(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * ToDegrees;

    /// <summary>
    /// The rotation that looks along a direction with the world's up; a direction of no length keeps <paramref name="otherwise"/>.
    /// </summary>
    public static Quaternion Look(Vector3 direction, Quaternion? otherwise = null)
    {
        if (direction.LengthSquared() < 1e-12f) return otherwise ?? Quaternion.Identity;
        direction = Vector3.Normalize(direction);
        var flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        var yaw = flat < 1e-6f ? 0 : MathF.Atan2(direction.X, direction.Z);
        return Quaternion.CreateFromYawPitchRoll(yaw, -MathF.Atan2(direction.Y, flat), 0);
    }

    public static float Between(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0, 1)) * ToDegrees;

    /// <summary>0 to 180; directions of no length stand across everything.</summary>
    public static float Between(Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths == 0 ? 90 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }

    /// <summary>The shortest way from one heading to another, -180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var difference = (to - from) % 360;
        if (difference > 180) return difference - 360;
        return difference < -180 ? difference + 360 : difference;
    }

    static float Wrap360(float angle) => angle < 0 ? angle + 360 : angle;
}
