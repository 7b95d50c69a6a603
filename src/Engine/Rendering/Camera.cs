using System.Numerics;

namespace Vantor.Engine;

public enum ClearMode { Sky, Color, DepthOnly, Nothing }

/// <summary>Looks along its object's forward axis. Cameras draw by depth, the lowest first.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> running = [];

    public float Depth { get; set; }
    public int Mask { get; set; } = ~0;

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 500;
    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public Color Background { get; set; } = Color.Hex(0xB3D6F5);

    /// <summary>The sky straight above; towards the horizon it takes the fog's colour, so that far things fade into it.</summary>
    public Color Zenith { get; set; } = Color.Hex(0x5C9BDD);

    /// <summary>The part of the window it fills, 0 to 1 from the lower left.</summary>
    public Rect Viewport { get; set; } = Rect.Unit;

    /// <summary>The camera draws in the place of a widget, when that widget's turn comes.</summary>
    internal bool OnStage { get; set; }

    /// <summary>The camera that draws the world into most of the window; of several such the one that lies above the others.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in running)
            {
                if (camera.OnStage || (camera.Mask & 1 << Layers.Default) == 0) continue;
                if (main is null || camera.Rank.CompareTo(main.Rank) >= 0) main = camera;
            }
            return main;
        }
    }

    (float Size, float Depth) Rank => (Viewport.Width * Viewport.Height, Depth);

    /// <summary>In the order in which they draw.</summary>
    internal static List<Camera> InOrder()
    {
        // An insertion sort leaves cameras of one depth in their order, and costs nothing when nothing changed.
        for (var i = 1; i < running.Count; i++)
            for (var k = i; k > 0 && running[k - 1].Depth > running[k].Depth; k--)
                (running[k - 1], running[k]) = (running[k], running[k - 1]);
        return running;
    }

    internal View View => new(Transform, FieldOfView, Aspect, Near, Far);

    float Aspect => Viewport.Width * Screen.Width / Math.Max(1, Viewport.Height * Screen.Height);

    /// <summary>Pixels from the lower left, and as z the distance along the view: 0 or less is behind the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var part = WorldToViewport(point);
        return part with { X = part.X * Screen.Width, Y = part.Y * Screen.Height };
    }

    /// <summary>As <see cref="WorldToScreen"/>, with 0 to 1 across the window.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), View.FromWorld);
        var depth = MathF.Abs(seen.W) < 1e-6f ? 1e-6f : seen.W;
        var across = seen.X / depth / 2 + 0.5f;
        var up = seen.Y / depth / 2 + 0.5f;
        return new Vector3(Viewport.X + across * Viewport.Width, Viewport.Y + up * Viewport.Height, seen.W);
    }

    /// <summary>The ray through a pixel of the window, as the pointer reads it.</summary>
    public (Vector3 Origin, Vector3 Direction) ScreenRay(Vector2 pixel) => ViewportRay(pixel / new Vector2(Screen.Width, Screen.Height));

    public (Vector3 Origin, Vector3 Direction) ViewportRay(Vector2 part)
    {
        var view = View;
        var height = MathF.Tan(FieldOfView / 2 * Angles.ToRadians);
        var x = ((part.X - Viewport.X) / Viewport.Width * 2 - 1) * height * Aspect;
        var y = ((part.Y - Viewport.Y) / Viewport.Height * 2 - 1) * height;
        return (view.Eye, Vector3.Normalize(view.Forward + view.Right * x + view.Up * y));
    }

    private protected override void Join() => running.Add(this);
    private protected override void Leave() => running.Remove(this);
}
