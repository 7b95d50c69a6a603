using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a camera sees in one picture: the way from the world into the window, and the limits of it.</summary>
readonly struct View
{
    public readonly Matrix4x4 FromWorld;     // to -1..1 across the viewport, w the distance along the view
    public readonly Vector3 Eye, Right, Up, Forward;
    readonly Plane left, right, bottom, top, far;

    public View(Transform place, float fieldOfView, float aspect, float near, float farthest)
    {
        Eye = place.Position;
        var rotation = place.Rotation;
        Right = Vector3.Transform(Vector3.UnitX, rotation);
        Up = Vector3.Transform(Vector3.UnitY, rotation);
        Forward = Vector3.Transform(Vector3.UnitZ, rotation);

        var height = 1 / MathF.Tan(Math.Clamp(fieldOfView, 1, 179) / 2 * Angles.ToRadians);
        var lens = new Matrix4x4
        {
            M11 = height / aspect,
            M22 = height,
            M33 = (farthest + near) / (farthest - near),
            M34 = 1,
            M43 = -2 * farthest * near / (farthest - near),
        };
        var m = FromWorld = Matrix4x4.CreateTranslation(-Eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(rotation)) * lens;

        left = new Plane(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41);
        right = new Plane(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41);
        bottom = new Plane(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42);
        top = new Plane(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42);
        far = new Plane(m.M14 - m.M13, m.M24 - m.M23, m.M34 - m.M33, m.M44 - m.M43);
    }

    public bool Sees(in Bounds box) =>
        Reaches(left, box) && Reaches(right, box) && Reaches(bottom, box) && Reaches(top, box) && Reaches(far, box);

    /// <summary>The corner farthest along the plane's normal decides.</summary>
    static bool Reaches(in Plane plane, in Bounds box)
    {
        var normal = plane.Normal;
        var corner = new Vector3(
            normal.X > 0 ? box.Max.X : box.Min.X,
            normal.Y > 0 ? box.Max.Y : box.Min.Y,
            normal.Z > 0 ? box.Max.Z : box.Min.Z);
        return Vector3.Dot(normal, corner) + plane.D >= 0;
    }
}
