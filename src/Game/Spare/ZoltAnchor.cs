using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Holds its object at a side or corner of the screen.</summary>
public class ZoltAnchor : Component
{
    public enum Side { BottomLeft, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, Center }

    public Side side = Side.Center;

    /// <summary>Placed once and after each change of the window, so that the object can move in between. Enabling it places it again.</summary>
    public bool runOnlyOnce = true;

    /// <summary>The distance from that side or corner, as a share of the screen.</summary>
    public Vector2 relativeOffset;

    /// <summary>The same in units of the screen.</summary>
    public Vector2 pixelOffset;

    protected override void OnCreate() => Screen.Resized += ScreenSizeChanged;

    protected override void OnStart() => Place();

    protected override void OnUpdate() => Place();

    protected override void OnDestroy() => Screen.Resized -= ScreenSizeChanged;

    void ScreenSizeChanged()
    {
        if (!runOnlyOnce) return;
        Enabled = true;
        Place();
    }

    /// <summary>Waits while an animation moves the object.</summary>
    void Place()
    {
        if (Object.Get<ClipPlayer>() is { Playing: true }) return;
        var size = new Vector2(UiSpace.Width, UiSpace.Height);
        var at = size * Part(side) + pixelOffset + relativeOffset * size;
        Transform.LocalPosition = new Vector3(MathF.Round(at.X), MathF.Round(at.Y), 0);
        if (runOnlyOnce) Enabled = false;
    }

    static Vector2 Part(Side side) => side switch
    {
        Side.Left => new(-0.5f, 0),
        Side.TopLeft => new(-0.5f, 0.5f),
        Side.Top => new(0, 0.5f),
        Side.TopRight => new(0.5f, 0.5f),
        Side.Right => new(0.5f, 0),
        Side.BottomRight => new(0.5f, -0.5f),
        Side.Bottom => new(0, -0.5f),
        Side.Center => Vector2.Zero,
        _ => new(-0.5f, -0.5f),
    };
}
