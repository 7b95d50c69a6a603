using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Makes a picture that stands in the world fill the whole view of a camera, at the distance that it had at first.</summary>
public sealed class FrustumBackground : Component
{
    public required Camera cam;

    float dist, width;

    protected override void OnEnable()
    {
        dist = Vector3.Distance(Transform.Position, cam.Transform.Position);
        Transform.LocalScale = Vector3.One;
        width = Object.Get<MeshRenderer>()?.Mesh is { } picture ? picture.Bounds.Max.X - picture.Bounds.Min.X : 1;
    }

    protected override void OnLateUpdate()
    {
        var eye = cam.Transform;
        Transform.SetPose(eye.Position + eye.Forward * dist, Angles.Look(-eye.Forward));
        Transform.LocalScale = new Vector3(MathF.Max((Corner(1, 0) - Corner(0, 0)).Length(), (Corner(0, 1) - Corner(0, 0)).Length()) / width);
    }

    /// <summary>A corner of the view at the picture's distance.</summary>
    Vector3 Corner(float x, float y)
    {
        var (origin, way) = cam.ViewportRay(new Vector2(cam.Viewport.X + x * cam.Viewport.Width, cam.Viewport.Y + y * cam.Viewport.Height));
        return origin + way * (dist / Vector3.Dot(way, cam.Transform.Forward));
    }
}
