using System.Numerics;

namespace Vantor.Engine;

public enum ClearMode { Sky, Color, DepthOnly, Nothing }

/// <summary>Looks along its object's forward axis. Cameras draw by depth, the lowest first.</summary>
public sealed class Camera : Component
{
    public float Depth { get; set; }
    public int Mask { get; set; } = ~0;

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;
    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public Color Background { get; set; } = Color.Hex(0xB3D6F5);

    /// <summary>The part of the window it fills, 0 to 1 from the lower left.</summary>
    public Rect Viewport { get; set; } = Rect.Unit;

    /// <summary>The camera with the highest depth that draws the world.</summary>
    public static Camera? Main => throw new NotImplementedException();

    /// <summary>Pixels from the lower left, and as z the distance along the view: 0 or less is behind the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point) => throw new NotImplementedException();

    /// <summary>As <see cref="WorldToScreen"/>, with 0 to 1 across the window.</summary>
    public Vector3 WorldToViewport(Vector3 point) => throw new NotImplementedException();

    /// <summary>The ray through a pixel of the window, as the pointer reads it.</summary>
    public (Vector3 Origin, Vector3 Direction) ScreenRay(Vector2 pixel) => throw new NotImplementedException();

    public (Vector3 Origin, Vector3 Direction) ViewportRay(Vector2 part) => throw new NotImplementedException();
}
